/*
 * Holds two tables that PictureTool reads: one gives each kind its paint method and a list of
 * lights, the other ties extra file names to a kind and a number. Picture n stands in the light at
 * index n - 1, and the same n goes to the painter to choose the subject. Light and subject are
 * therefore tied by position alone, so reordering a list puts the subjects into other lights.
 */
using Lumo.Pictures.Scenes;

namespace Lumo.Pictures;

/// <summary>Who paints which kind of landscape, and in which light each of its pictures stands. Neighbours always differ.</summary>
public static class Scenery
{
    /// <summary>Paints one picture of a kind; the number chooses its subject.</summary>
    public delegate void Painter(Landscape land, int number);

    /// <summary>
    /// PictureTool asks for numbers 1 to 5 of each key, so a list with fewer than five lights would
    /// make its indexing throw. A sixth light serves a picture in Named; alps, blossom, canyon and
    /// island have one. Each key is also looked up among the palettes, so the two must agree on the
    /// word.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, (Painter Paint, Light[] Lights)> Kinds = new Dictionary<string, (Painter, Light[])>
    {
        ["harbour"] = (Harbour.Paint, [Light.Own, Light.Noon, Light.Dawn, Light.Night, Light.Mist]),
        ["lavender"] = (Lavender.Paint, [Light.Own, Light.Noon, Light.Dusk, Light.Mist, Light.Night]),
        ["forest"] = (Forest.Paint, [Light.Own, Light.Dawn, Light.Mist, Light.Night, Light.Noon]),
        ["dunes"] = (Dunes.Paint, [Light.Own, Light.Dusk, Light.Noon, Light.Night, Light.Dawn]),
        ["city"] = (City.Paint, [Light.Own, Light.Noon, Light.Dusk, Light.Night, Light.Dawn]),
        ["alps"] = (Alps.Paint, [Light.Own, Light.Dawn, Light.Mist, Light.Night, Light.Dusk, Light.Noon]),
        ["blossom"] = (Blossom.Paint, [Light.Own, Light.Noon, Light.Dawn, Light.Night, Light.Dusk, Light.Dawn]),
        ["coast"] = (Coast.Paint, [Light.Own, Light.Dusk, Light.Noon, Light.Night, Light.Dawn]),
        ["canyon"] = (Canyon.Paint, [Light.Own, Light.Noon, Light.Dusk, Light.Night, Light.Dawn, Light.Own]),
        ["lake"] = (Lake.Paint, [Light.Own, Light.Dusk, Light.Noon, Light.Night, Light.Mist]),
        ["vineyard"] = (Vineyard.Paint, [Light.Own, Light.Noon, Light.Dusk, Light.Dawn, Light.Mist]),
        ["polar"] = (Polar.Paint, [Light.Own, Light.Dawn, Light.Noon, Light.Night, Light.Dusk]),
        ["island"] = (Island.Paint, [Light.Own, Light.Dawn, Light.Dusk, Light.Night, Light.Mist, Light.Noon]),
        ["autumn"] = (Autumn.Paint, [Light.Own, Light.Noon, Light.Dusk, Light.Night, Light.Mist]),
        ["river"] = (River.Paint, [Light.Own, Light.Dusk, Light.Noon, Light.Night, Light.Mist]),
        ["savanna"] = (Savanna.Paint, [Light.Own, Light.Dusk, Light.Noon, Light.Night, Light.Dawn]),
        ["village"] = (Village.Paint, [Light.Own, Light.Noon, Light.Dusk, Light.Night, Light.Dawn]),
        ["terraces"] = (Terraces.Paint, [Light.Own, Light.Dusk, Light.Noon, Light.Night, Light.Mist]),
        ["meadow"] = (Meadow.Paint, [Light.Own, Light.Dusk, Light.Dawn, Light.Night, Light.Noon]),
        ["waterfall"] = (Waterfall.Paint, [Light.Own, Light.Dawn, Light.Noon, Light.Night, Light.Dusk]),
    };

    /// <summary>Pictures that the game asks for by names of their own.</summary>
    public static readonly IReadOnlyDictionary<string, (string Kind, int Number)> Named = new Dictionary<string, (string, int)>
    {
        // Canyon number 6 is painted in canyon's sixth light, Own, and saved as australia_04.jpg.
        // The command's arguments are compared with this key, so "canyon" does not select it but
        // "australia" does.
        ["australia_04"] = ("canyon", 6),
        ["dominicanrepublic_02"] = ("island", 6),
        ["japan_04"] = ("blossom", 6),
        ["switzerland_01"] = ("alps", 6),
    };
}
