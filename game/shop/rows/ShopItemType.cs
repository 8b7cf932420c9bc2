/*
 * Lists the kinds of rows; BUNDLE1 to BUNDLE4 must stay consecutive, since BundlePackShopItem adds
 * its size to BUNDLE1.
 */
namespace codesubmodule;

public enum ShopItemType { GEM, ROCKET, STARTERPACK, BUNDLE1, BUNDLE2, BUNDLE3, BUNDLE4, PRO, NOAD, INVITEFRIEND }
