/** Where the hero shop stands over the 3D world instead of being a screen. */
interface ShopHost {
  readonly root: HTMLElement;
  /** What the hero wears or owns has changed. */
  readonly onChange: () => void;
  readonly onClose: () => void;
}

export let SHOP_HOST: ShopHost | null = null;

export function setShopHost(host: ShopHost | null): void {
  SHOP_HOST = host;
}
