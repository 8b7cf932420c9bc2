/*
 * Turns view methods into PNG files. Draw lists the pictures by reflection and draws them in
 * parallel, each in its own FreshRun with its own temporary data folder. There DrawOne either
 * plays the game (Play) or builds a scene around the returned node (Build), then saves the
 * picture, reports labels that overflow and draws the clips. The static fields belong to one run,
 * which is why parallel pictures can set them.
 */
using System.Globalization;
using System.Reflection;
using Lumo;
using SkiaSharp;

/// <summary>
/// Draws every view that carries <see cref="ViewAttribute"/> into PNG files, in English and, mirrored, in Arabic, and the
/// clips that it names each as a strip of eight moments.
/// </summary>
public static class Gallery
{
    private const int Moments = 8;
    private const float Step = 1 / 60f;

    private static readonly string[] Sizes = ["", "540x960", "1080x2400"];

    /// <summary>
    /// The part of the stage that Picture keeps, in pixels. Play or Build has to set it before the
    /// first picture.
    /// </summary>
    private static SKRectI _crop;
    private static string _data = "", _language = "";

    public static string Folder { get; set; } = Path.Combine(Path.GetDirectoryName(Resource.Folder)!, "artifacts", "gallery");

    /// <summary>
    /// Without names all views are drawn, otherwise those whose method name contains one of them,
    /// in any case. A view makes two pictures, or six with AllSizes (three sizes, each also
    /// mirrored). A failed picture doesn't stop the others, but the result is then 1 instead of 0.
    /// </summary>
    public static int Draw(string[] names)
    {
        Directory.CreateDirectory(Folder);
        var failed = 0;
        var pictures =
            from entry in Views()
            where names.Length == 0 || names.Any(part => entry.Method.Name.Contains(part, StringComparison.OrdinalIgnoreCase))
            from size in entry.View.AllSizes ? Sizes : [""]
            from mirrored in new[] { false, true }
            select (entry.Method.Name, Size: size, Mirrored: mirrored);
        Parallel.ForEach(pictures.ToArray(), new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, picture =>
        {
            var data = Directory.CreateTempSubdirectory("gallery-");
            try
            {
                FreshRun.Of(DrawOne, picture.Name, picture.Size, picture.Mirrored, data.FullName);
            }
            catch (Exception error)
            {
                // Several pictures may fail at the same time on different threads, so a plain
                // increment could lose one.
                Interlocked.Increment(ref failed);
                Console.Error.WriteLine($"{picture}: {error.Message}");
            }
            data.Delete(recursive: true);
        });
        Console.WriteLine($"{Folder}{(failed > 0 ? $": {failed} failed" : "")}");
        return failed == 0 ? 0 : 1;
    }

    private static IEnumerable<(MethodInfo Method, ViewAttribute View)> Views() =>
        from type in typeof(Gallery).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let view = method.GetCustomAttribute<ViewAttribute>()
        where view is not null
        select (method, view);

    /// <summary>Starts the whole game in the language of the picture that is being drawn.</summary>
    public static void StartAtMenu(int level, DateTime? utc = null, string services = "{}") => ShellRun.StartAtMenu(_data, level, _language, utc, services);

    // Runs with the game's statics fresh.
    private static void DrawOne(string name, string size, bool mirrored, string data)
    {
        var file = name + (size.Length > 0 ? "-" + size : "") + (mirrored ? "-rtl" : "");
        (_data, _language) = (data, mirrored ? "Arabic" : "English");
        FreshRun.Repeatable();
        Journal.Written += (level, text) =>
        {
            if (level == Journal.Level.Warning) Console.WriteLine($"{file}: {text}");
        };
        // The run gets just the name and looks the method up again. View methods therefore need
        // names that differ, as the name also makes the file, such as "Play-540x960-rtl".
        var (method, view) = Views().First(entry => entry.Method.Name == name);
        if (method.ReturnType == typeof(void)) Play(method, Window.ReadSize(size) ?? (view.Width, view.Height));
        else Build(method, view, mirrored);
        using (var picture = Picture()) Save(picture, file);
        // Starts two levels above the scene's root, so labels outside the scene are checked as
        // well.
        foreach (var label in Scenes.Root!.Parent!.Parent!.All<Label>())
            if (label.Node.ActiveInHierarchy && label.Overflows) Console.WriteLine($"{file}: \"{label.Text}\" is larger than {label.Node}");
        // The clips go on from the state that the picture, or the clip before, has left. If no
        // live animator has the clip, Last throws and the picture counts as failed.
        foreach (var clip in view.Clips)
            DrawClip(Scenes.Root!.All<Animator>().Last(animator => animator.Live && animator.Clips.Contains(clip)), clip, $"{file}.{clip}");
        // Closed before the run ends, because Draw then deletes the folder with the data.
        Preferences.Close();
    }

    private static void Play(MethodInfo method, (int Width, int Height) window)
    {
        _crop = new(0, 0, window.Width, window.Height);
        Stage.Resize(window.Width, window.Height);
        method.Invoke(null, null);
    }

    private static void Build(MethodInfo method, ViewAttribute view, bool mirrored)
    {
        Look.RightToLeft = mirrored;
        Services.Device = new Desktop(new CultureInfo(mirrored ? "ar-EG" : "en-US"));
        // The language must be set before the strings are parsed, and the palette before the view
        // method runs, as views read Look.Set while they build their nodes.
        PlayerPrefsManager.SetLang(_language);
        LanguageScript.ParseStrings();
        Look.Set = Look.PaletteOf(view.Scene);
        // The crop has the size of the view, but the stage is never smaller than the design.
        // Widgets, 750 by 1120 at scale 2, keeps 1500 by 2240 pixels of it.
        _crop = new(0, 0, (int)(view.Width * view.Scale), (int)(view.Height * view.Scale));
        Stage.Resize(Math.Max(Rect.Design.X, view.Width) * view.Scale, Math.Max(Rect.Design.Y, view.Height) * view.Scale);
        Scenes.Add("Gallery", scene =>
        {
            var node = (Node)method.Invoke(null, null)!;
            // Whole scenes mirror themselves once they are live.
            if (mirrored && !view.MirrorsItself && node.GetInChildren<UISwapper>() is null) scene.Scale = new(-1, 1);
            scene.Add(node);
        });
        Stage.Start("Gallery");
        Run(view.Seconds);
    }

    private static void DrawClip(Animator animator, string clip, string file)
    {
        if (animator.Play(clip) is not { } tween) return;
        var pictures = new List<SKImage> { Picture() };
        // The first picture shows the start, so eight moments need seven steps: a clip of 0.63
        // seconds advances by 0.09. The limits give a tween of no length some time and cut an
        // endless one at 20 seconds.
        var step = Math.Clamp((float)tween.TotalSeconds, 0.1f, 20) / (Moments - 1);
        while (pictures.Count < Moments)
        {
            Run(step);
            pictures.Add(Picture());
        }
        var (width, height) = (pictures[0].Width / 2, pictures[0].Height / 2);
        using var strip = SKSurface.Create(new SKImageInfo(width * Moments, height));
        for (var i = 0; i < Moments; i++)
        {
            strip.Canvas.DrawImage(pictures[i], SKRect.Create(i * width, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            pictures[i].Dispose();
        }
        using var whole = strip.Snapshot();
        Save(whole, file);
    }

    private static void Run(float seconds)
    {
        // Rounds up to whole frames: 0.09 seconds take six of them, which is 0.1.
        for (var time = 0f; time < seconds; time += Step) Stage.Frame(Step);
    }

    private static SKImage Picture()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)Stage.Pixels.X, (int)Stage.Pixels.Y));
        // Drawing can ask for pictures that aren't loaded yet, so it is repeated until none were
        // pending. No time passes in between, and clearing keeps translucent parts from being
        // painted twice.
        do
        {
            surface.Canvas.Clear(SKColors.White);
            Stage.Draw(surface.Canvas);
        }
        while (Lumo.Picture.FinishLoading());
        return surface.Snapshot(_crop);
    }

    private static void Save(SKImage picture, string file)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(Path.Combine(Folder, file + ".png"));
        data.SaveTo(stream);
    }
}
