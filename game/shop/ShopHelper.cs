using Lumo;

/// <summary>Opens and closes the shop. While there is none, <see cref="instance"/> is empty and nothing on screen leads there.</summary>
public abstract class ShopHelper : Component
{
    public static ShopHelper? instance { get; protected set; }

    public abstract void OpenShop();

    /// <returns>It was open.</returns>
    public abstract bool CloseShop();
}
