using System.Numerics;
using System.Text;
using Felthaven.Engine.Cameras;
using Felthaven.Engine.Drawing;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Input;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets;
using Felthaven.Engine.Widgets.Controls;
using Felthaven.Engine.Widgets.Lists;
using Felthaven.Engine.Window;

namespace Felthaven.Engine.Driver;

/// <summary>
/// Plays the game like a person: finds things by the text on them, presses, drags, types and waits. Without a window a minute of play takes
/// milliseconds, and time only passes in frames of 0.02 s that the hand runs.
/// </summary>
public class Hand : IDisposable
{
    const double FrameLength = 0.02;

    /// <summary>Labels with smaller letters don't count as visible, since nobody can read them.</summary>
    const float SmallestLetters = 6f;

    readonly Action<double> runFrame;
    readonly Painter? painter;
    readonly WindowLoop? loop;
    readonly List<string> steps = [];

    /// <summary>Plays without a window: frames are laid out and painted all the same, only the pixels are left out.</summary>
    public Hand()
    {
        runFrame = Stage.RunFrame;
        painter = new Painter(new Canvas(new SilentRenderer(), Stage.Sprites));
        Stage.Draw += Paint;
        // A hand that nobody has disposed would go on painting every later stage.
        Stage.Ended += Dispose;
    }

    /// <summary>Plays in a window, in real time.</summary>
    public Hand(WindowLoop loop)
    {
        this.loop = loop;
        runFrame = _ => loop.RunFrame();
    }

    /// <summary>
    /// Without a window only one in so many frames is painted: painting takes much time, and in a long match nobody looks.
    /// </summary>
    public int FramesInPicture { get; init; } = 1;

    public virtual void Dispose()
    {
        if (painter != null) Stage.Draw -= Paint;
        Stage.Ended -= Dispose;
        GC.SuppressFinalize(this);
    }

    public void Run(double seconds = FrameLength)
    {
        for (int frames = Math.Max(1, (int)Math.Round(seconds / FrameLength)); frames > 0; frames--) runFrame(FrameLength);
    }

    /// <summary>Waits until a condition holds, and throws after so many seconds of game time.</summary>
    public void Until(string what, Func<bool> isSo, double seconds = 10)
    {
        steps.Add($"wait until {what}");
        for (double waited = 0; waited <= seconds; waited += FrameLength)
        {
            if (isSo()) return;
            Run();
        }

        throw Lost($"After {seconds} s it isn't so that {what}.");
    }

    /// <summary>Presses the middle of the thing with this text or name. If a list doesn't show it now, the list is moved first.</summary>
    public void Press(string textOrName)
    {
        steps.Add($"press \"{textOrName}\"");
        HitArea area = Find(textOrName) ?? PullTo(textOrName) ?? throw Lost($"There is nothing to press that says \"{textOrName}\".");
        PressAt(OnScreen(area.Object, area.Centre));
    }

    public void PressAt(Vector2 pixel)
    {
        Pointer.Report(pixel, true);
        Run();
        Pointer.Report(pixel, false);
        Run();
    }

    /// <summary>From one pixel to another in a steady move, with a finger or a mouse button.</summary>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.2, bool release = true, bool isRight = false)
    {
        steps.Add($"drag from {from} to {to}");
        Pointer.Report(from, true, isRight: isRight);
        Run();
        int moves = Math.Max(1, (int)Math.Round(seconds / FrameLength));
        for (int i = 1; i <= moves; i++)
        {
            Pointer.Report(Vector2.Lerp(from, to, i / (float)moves), true, isRight: isRight);
            Run();
        }

        if (release) Release();
    }

    public void Release()
    {
        Pointer.Report(Pointer.Position, false);
        Run();
    }

    public void Type(string text)
    {
        steps.Add($"type \"{text}\"");
        Keys.Type(text);
        Run();
    }

    /// <summary>Types into the field that is being written in, or else into the first one.</summary>
    public void Write(string text)
    {
        TextInput[] fields = [.. Stage.FindAll<TextInput>().Where(static field => field.ActiveAndEnabled)];
        if (!Array.Exists(fields, static field => field.Focused))
        {
            SceneObject field = fields.FirstOrDefault()?.Object ?? throw Lost("There is no field to write in.");
            PressAt(OnScreen(field, field.Get<HitArea>()!.Centre));
        }

        Type(text);
    }

    public void Hit(Key key)
    {
        steps.Add($"key {key}");
        Keys.Report(key, true);
        Run();
        Keys.Report(key, false);
        Run();
    }

    /// <summary>Writes what the window shows as PNG.</summary>
    public void TakePicture(string file)
    {
        if (loop == null) throw new InvalidOperationException("Without a window there is no picture.");
        loop.TakePicture().SavePng(file);
    }

    /// <summary>
    /// Writes the next pictures as FILE-01.png and so on, one for each refresh of the display, however long writing takes.
    /// </summary>
    public void TakePictures(string file, int count)
    {
        if (loop == null) throw new InvalidOperationException("Without a window there is no picture.");
        string name = Path.ChangeExtension(file, null);
        for (int i = 1; i <= count; i++) loop.TakeNextPicture().SavePng($"{name}-{i:00}.png");
    }

    /// <summary>Whether a label can be seen that contains this text.</summary>
    public bool Sees(string text) => Visible().Any(label => label.Writing.PlainText.Contains(text, StringComparison.Ordinal));

    /// <summary>A button, card or other touchable thing by its name, or by a text on it.</summary>
    public HitArea? Find(string textOrName)
    {
        HitArea[] areas = [.. Stage.FindAll<HitArea>().Where(area => area.ActiveAndEnabled)];
        if (Array.Find(areas, area => area.Name == textOrName && Reaches(area)) is { } named) return named;
        HitArea[] bearing = [.. areas.Where(area => Bears(area, textOrName))];
        // A list also bears the texts of all its buttons, but the button is meant, not the list.
        return Array.Find(bearing, area =>
            Reaches(area) && !area.Object.GetAllInChildren<HitArea>().Exists(inner => inner != area && bearing.Contains(inner)));
    }

    /// <summary>Moves a list so that it shows the thing with this text or name. Null if no list can show it.</summary>
    HitArea? PullTo(string textOrName)
    {
        foreach (HitArea area in Stage.FindAll<HitArea>()
            .Where(area => area.ActiveAndEnabled && (area.Name == textOrName || Bears(area, textOrName))))
        {
            if (area.Object.Parent?.GetInParents<ScrollView>() is not { } list) continue;
            Vector3 place = list.Object.FromScenePoint(area.Object.ToScenePoint(new Vector3(area.Centre, 0f)));
            Vector2 way = list.Panel.View.Centre - new Vector2(place.X, place.Y);
            list.MoveBy(new Vector2(list.Horizontal ? way.X : 0f, list.Vertical ? way.Y : 0f));
            list.KeepInside();
            Run();
            if (Find(textOrName) is { } found) return found;
        }

        return null;
    }

    static bool Bears(HitArea area, string text) => area.Object.GetAllInChildren<Label>().Exists(label => label.Writing.PlainText == text);

    /// <summary>Where a point of an object lies on the screen, in pixels.</summary>
    public static Vector2 OnScreen(SceneObject sceneObject, Vector2 local = default)
    {
        Camera camera = Camera.Of(sceneObject.Layer) ?? throw new InvalidOperationException($"No camera sees {sceneObject}.");
        Vector3 pixel = camera.ToScreen(sceneObject.ToScenePoint(new Vector3(local, 0f)));
        return new Vector2(pixel.X, pixel.Y);
    }

    /// <summary>Whether a press on the middle of the area would reach it.</summary>
    public static bool Reaches(HitArea area) => HitAreas.Topmost(OnScreen(area.Object, area.Centre)) == area.Object;

    static IEnumerable<Label> Visible() =>
        Stage.FindAll<Label>().Where(label =>
            label.ActiveAndEnabled && label.Panel != null && label.FinalAlpha > 0.05f && label.Writing.SizeInUse >= SmallestLetters);

    InvalidOperationException Lost(string problem)
    {
        StringBuilder text = new(problem);
        text.Append("\nSteps before: ").AppendJoin("; ", steps.TakeLast(12));
        text.Append("\nCan be pressed: ").AppendJoin(" | ", Stage.FindAll<HitArea>()
            .Where(static area => area.ActiveAndEnabled && Reaches(area)).Select(NameOf).Where(static name => name != "").Take(60));
        text.Append("\nOn the screen: ").AppendJoin(
            " | ", Visible().Select(label => label.Writing.PlainText).Where(shown => shown != "").Take(60));
        return new InvalidOperationException(text.ToString());
    }

    /// <summary>The first text on the area, or else its name: <see cref="Find"/> takes both.</summary>
    static string NameOf(HitArea area) =>
        area.Object.GetAllInChildren<Label>().Select(static label => label.Writing.PlainText)
            .FirstOrDefault(static text => text != "") ?? area.Name;

    void Paint()
    {
        if (Clock.FrameNumber % FramesInPicture == 0) painter!.Paint();
    }
}
