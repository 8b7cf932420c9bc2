using Brio.Tavik.Tools;
using Lumo;

/// <summary>Another game of the makers.</summary>
/// <param name="Url">Its page.</param>
/// <param name="Banner">Its picture among the resources.</param>
public sealed record PromotedGame(string Name, string Url, string Banner)
{
    /// <summary>Those of the file "moregames" among the resources. Without any, nothing leads to their list.</summary>
    public static PromotedGame[] All { get; set; } =
        [.. TavikJson.Deserialize(Resource.Text("moregames")).ArrayValue
            .Select(static game => new PromotedGame(game.Text("Name"), game.Text("Url"), game.Text("Banner")))];
}
