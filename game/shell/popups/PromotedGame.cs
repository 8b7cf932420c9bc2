using Brio.Tavik.Tools;
using Lumo;

/// <summary>Another game of the makers, as the file "moregames" among the resources has it.</summary>
/// <param name="Url">Its page.</param>
/// <param name="Banner">Its picture among the resources.</param>
public sealed record PromotedGame(string Name, string Url, string Banner)
{
    private static readonly Lazy<PromotedGame[]> Listed = new(static () =>
        [.. TavikJson.Deserialize(Resource.Text("moregames")).ArrayValue.Select(static game => new PromotedGame(game.Text("Name"), game.Text("Url"), game.Text("Banner")))]);

    /// <summary>Without any, nothing leads to the list.</summary>
    public static PromotedGame[] All => Listed.Value;
}
