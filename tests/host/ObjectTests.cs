/*
 * Checks lookup by path and the order of siblings, what survives a change of scene, which pointer
 * events reach a component, and how resources are looked up. The tree and pointer facts run in a
 * process of their own through FreshRun, as they change the stage; the resource fact only reads
 * and runs in place.
 */
using Lumo;
using Xunit;

/// <summary>The tree of objects, what reaches them from the pointer, and the files that they ask for.</summary>
public class ObjectTests
{
    private static readonly List<string> Told = [];

    private sealed class Hearer : Component, IPointerEnter, IPointerExit, IPointerDrag
    {
        public void OnPointerEnter() => Told.Add($"{Node.Name} enter");
        public void OnPointerExit() => Told.Add($"{Node.Name} exit");
        public void OnDragStart(Touch touch) => Told.Add($"{Node.Name} drag");
        public void OnDrag(Touch touch) => Told.Add($"{Node.Name} to {touch.Position.X * Stage.UnitsPerWorld:0}");
        public void OnDragEnd(Touch touch) => Told.Add($"{Node.Name} drop");
    }

    private sealed class Only : Kept<Only>;

    [Fact]
    public void Objects_are_found_by_path_and_keep_their_order() => FreshRun.Of(Tree);

    private static void Tree()
    {
        var canvas = new Node("Canvas") { new Node("PopupHolder") { new Node("ScaleHelper").Hidden() }, new Node("A"), new Node("B") };
        Finger.Open(canvas);
        // A hidden object is found too, but the path has to name every level: without PopupHolder
        // the search gives null.
        var helper = Stage.Find("Canvas/PopupHolder/ScaleHelper");
        Assert.Equal("ScaleHelper", helper?.Name);
        Assert.Null(Stage.Find("Canvas/ScaleHelper"));
        canvas.Find("B")!.SetAsFirstSibling();
        canvas.Find("PopupHolder")!.SetAsLastSibling();
        Assert.Equal(["B", "A", "PopupHolder"], canvas.Children.Select(static node => node.Name));

        // Nothing here adds this component to a scene, so asking for the instance brings it about;
        // it must outlast the load that removes the helper.
        var only = Only.instance;
        Scenes.Add("Next", static _ => { });
        Scenes.Load("Next");
        Finger.Wait(0.1f);
        Assert.False(helper.Alive());
        Assert.True(ReferenceEquals(only, Only.instance) && only.Alive());
    }

    [Fact]
    public void The_pointer_enters_drags_and_leaves() => FreshRun.Of(Drag);

    private static void Drag()
    {
        var (left, right) = (new Node("left", Rect.Centre(100, 100, -200)) { new Hearer() }, new Node("right", Rect.Centre(100, 100, 200)) { new Hearer() });
        Finger.Open(left, right);
        // Takes x in layout units from the middle, turns it into pixels, and runs a frame after
        // the report.
        void At(float x, Action<float, float> report)
        {
            var place = Pointer.ToPixels(new(x / Stage.UnitsPerWorld, 0));
            report(place.X, place.Y);
            Finger.Wait(1 / 60f);
        }
        At(-200, Pointer.Move);
        // The left box spans -250 to -150, so 0 lies between the two boxes.
        At(0, Pointer.Move);
        Assert.Equal(["left enter", "left exit"], Told);
        Told.Clear();
        At(-200, Pointer.Down);
        At(200, Pointer.Move);
        At(200, Pointer.Up);
        // Index 5 is the first letter after "left ", so drag, to and drop are kept, and enter and
        // exit left out. The drag stays with the left node although the pointer is let go over the
        // right one.
        Assert.Equal(["left drag", "left to 200", "left drop"], Told.Where(static line => line.StartsWith("left") && line[5] is 'd' or 't'));
    }

    [Fact]
    public void Resources_are_found_in_any_case_and_missing_ones_are_none()
    {
        Assert.Equal(Resource.Text("LangFiles/english"), Resource.Text("langfiles/ENGLISH"));
        Assert.NotNull(Resource.Text("LangFiles/english"));
        Assert.Null(Resource.Text("LangFiles/klingon"));
        Assert.Null(Resource.Bytes("../README"));
    }
}
