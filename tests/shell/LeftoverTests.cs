/*
 * Loads menu and level in turn and keeps only weak references to their roots, so that the garbage
 * collector shows which scenes something still holds.
 */
using System.Runtime.CompilerServices;
using Lumo;
using SkiaSharp;
using Xunit;

/// <summary>Scenes that are gone leave nothing behind.</summary>
public class LeftoverTests : SdkTest
{
    [Fact]
    public void Fifty_visits_to_menu_and_level_leave_no_scene_in_memory() => FreshRun.Of(Visit, Folder);

    private static void Visit(string folder)
    {
        ShellRun.StartAtMenu(folder, 30);
        var visited = Enumerable.Range(0, 50).Select(static number => Open(number % 2 == 0 ? GameScene.Name : MenuScene.Name)).ToArray();
        // What only waits for a moment is over by then.
        LevelRun.Run(10);
        GC.Collect();
        // Objects with finalizers outlive the first collection, so the second one is needed to
        // free them and what they hold.
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // Visit 49, the last menu, is still open and has to be alive.
        Assert.Equal(["49"], visited.Index().Where(static scene => scene.Item.IsAlive).Select(static scene => $"{scene.Index}"));
        Assert.Equal(0, Journal.Errors);
        ShellRun.End();
    }

    /// <summary>
    /// Not inlined, so that no local of this method keeps a root alive in the caller.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Open(string scene)
    {
        Scenes.Load(scene);
        LevelRun.Run(1.5f);
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        Stage.Draw(surface.Canvas);
        return new(Scenes.Root);
    }
}
