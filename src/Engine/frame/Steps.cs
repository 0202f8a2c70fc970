using Felthaven.Engine.Cameras;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Frame;

/// <summary>Knows which components want which step. They get it in the order of their first activation.</summary>
sealed class Steps
{
    delegate void Callback(Component component);

    readonly StepList fixedSteps = new(Component.Steps.Fixed, static c => c.OnFixedStep());
    readonly StepList frames = new(Component.Steps.Frame, static c => c.OnFrame());
    readonly StepList motions = new(Component.Steps.Motion, static c => c.OnMotion());
    readonly StepList lates = new(Component.Steps.Late, static c => c.OnLateFrame());
    readonly StepList layouts = new(Component.Steps.Layout, static c => c.OnLayout());
    readonly StepList pictures = new(Component.Steps.Picture, static c => c.OnPicture());
    readonly StepList overlays;
    readonly List<Component> all = [];
    Overlay? overlay;
    List<Component> waiting = [];
    List<Component> starting = [];
    bool someLeft;

    public Steps() => overlays = new StepList(Component.Steps.Overlay, component => component.OnOverlay(overlay!));

    public bool WantOverlays => overlays.Any;

    public void Join(Component component)
    {
        all.Add(component);
        Component.Steps wanted = component.WantedSteps;
        fixedSteps.Join(component, wanted);
        frames.Join(component, wanted);
        motions.Join(component, wanted);
        lates.Join(component, wanted);
        layouts.Join(component, wanted);
        pictures.Join(component, wanted);
        overlays.Join(component, wanted);
    }

    /// <summary>
    /// Called after components were destroyed. They leave the step lists later, all at once: when a long menu closes, searching the lists
    /// for each widget would take longer than the rest of the frame.
    /// </summary>
    public void ForgetDestroyed() => someLeft = true;

    public void AwaitStart(Component component) => waiting.Add(component);

    /// <summary>Goes on until no component waits for its start: a start may make objects that have to start, too.</summary>
    public void RunStarts()
    {
        if (someLeft)
        {
            someLeft = false;
            all.RemoveAll(static component => component.Destroyed);
            fixedSteps.Clean();
            frames.Clean();
            motions.Clean();
            lates.Clean();
            layouts.Clean();
            pictures.Clean();
            overlays.Clean();
        }

        while (waiting.Count > 0)
        {
            (waiting, starting) = (starting, waiting);
            foreach (Component component in starting)
            {
                // A component that was switched off meanwhile waits until it is switched on again.
                if (component.StartRan || !component.ActiveAndEnabled) continue;
                component.StartRan = true;
                if ((component.WantedSteps & Component.Steps.Start) == 0) continue;
                try { component.OnStart(); }
                catch (Exception problem) { ErrorLog.Report(problem, component); }
            }

            starting.Clear();
        }
    }

    public void RunFixed() => fixedSteps.Run();

    public void RunFrame() => frames.Run();

    public void RunMotion() => motions.Run();

    public void RunLate() => lates.Run();

    public void RunLayout() => layouts.Run();

    public void RunPicture() => pictures.Run();

    public void RunOverlays(Overlay on)
    {
        overlay = on;
        overlays.Run();
    }

    public void NotifyPaused(bool paused) => Notify(component => component.OnPaused(paused), activeOnly: true);

    public void NotifyQuit() => Notify(static component => component.OnQuit(), activeOnly: false);

    /// <summary>
    /// All components of a kind that still exist and whose object has been active at some time, in the order of their first activation.
    /// </summary>
    public IEnumerable<T> Every<T>() where T : class => all.Where(static component => !component.Destroyed).OfType<T>();

    void Notify(Callback callback, bool activeOnly)
    {
        foreach (Component component in all.ToArray())
        {
            if (component.Destroyed || activeOnly && !component.ActiveAndEnabled) continue;
            try { callback(component); }
            catch (Exception problem) { ErrorLog.Report(problem, component); }
        }
    }

    sealed class StepList(Component.Steps step, Callback callback)
    {
        readonly List<Component> members = [];

        public bool Any => members.Count > 0;

        public void Join(Component component, Component.Steps wanted)
        {
            if ((wanted & step) != 0) members.Add(component);
        }

        /// <summary>Must not be called while the list is being walked.</summary>
        public void Clean() => members.RemoveAll(static component => component.Destroyed);

        public void Run()
        {
            // Components that join during the walk wait for the next one.
            int count = members.Count;
            for (int i = 0; i < count; i++)
            {
                if (members[i] is not { StartRan: true, ActiveAndEnabled: true } component) continue;
                try { callback(component); }
                catch (Exception problem) { ErrorLog.Report(problem, component); }
            }
        }
    }
}
