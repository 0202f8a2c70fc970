/*
 * Advances iterators one yield at a time, each when the Wait it yielded last is over. Start runs
 * the first stretch at once, and Run moves the others on at its Moment. Stopping only clears a
 * flag; a later Run drops the routine from the list.
 */
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Frame;

/// <summary>Work that is spread over frames; belongs to an object and ends with it.</summary>
public sealed class Routine
{
    internal Routine(SceneObject owner, IEnumerator<Wait> work)
    {
        Owner = owner;
        Work = work;
    }

    internal SceneObject Owner { get; }

    internal IEnumerator<Wait> Work { get; }

    public bool Running { get; internal set; } = true;

    public void Stop() => Running = false;
}

sealed class Routines
{
    readonly List<Routine> running = [];

    public Routine Start(SceneObject owner, IEnumerator<Wait> work)
    {
        Routine routine = new(owner, work);
        Advance(routine);
        if (routine.Running) running.Add(routine);
        return routine;
    }

    public void Run(Moment moment)
    {
        // Routines started during this walk land behind count: with 3 in the list, a fourth is
        // first checked in the next Run.
        int count = running.Count;
        bool ended = false;
        for (int i = 0; i < count; i++)
        {
            Routine routine = running[i];
            if (routine.Running && IsOver(routine, moment)) Advance(routine);
            ended |= !routine.Running;
        }

        if (ended) running.RemoveAll(static routine => !routine.Running);
    }

    public void End(SceneObject owner)
    {
        // Only marks them, since removing here would shift the indexes if a step calls this during
        // Run.
        for (int i = 0; i < running.Count; i++)
        {
            if (running[i].Owner == owner) running[i].Stop();
        }
    }

    static bool IsOver(Routine routine, Moment moment)
    {
        try
        {
            // A condition given to Wait.Until runs here, so its exception ends this routine alone.
            return routine.Work.Current.OverAt(moment);
        }
        catch (Exception problem)
        {
            routine.Stop();
            ErrorLog.Report(problem, routine.Owner);
            return false;
        }
    }

    static void Advance(Routine routine)
    {
        try
        {
            if (!routine.Work.MoveNext()) routine.Stop();
        }
        catch (Exception problem)
        {
            routine.Stop();
            ErrorLog.Report(problem, routine.Owner);
        }
    }
}
