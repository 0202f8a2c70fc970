using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Frame;

/// <summary>Operations that run after some seconds of game time, unless their object ends before.</summary>
sealed class DelayedCalls
{
    record struct Call(SceneObject Owner, float Due, Action? Operation);

    readonly List<Call> calls = [];

    /// <summary>Does nothing for a destroyed owner: a handler may have ended its own object.</summary>
    public void Add(SceneObject owner, float seconds, Action operation)
    {
        if (!owner.Destroyed) calls.Add(new Call(owner, Clock.Game + seconds, operation));
    }

    public void Cancel(SceneObject owner, Action operation)
    {
        for (int i = 0; i < calls.Count; i++)
        {
            if (calls[i].Owner == owner && calls[i].Operation == operation) calls[i] = calls[i] with { Operation = null };
        }
    }

    public void End(SceneObject owner)
    {
        for (int i = 0; i < calls.Count; i++)
        {
            if (calls[i].Owner == owner) calls[i] = calls[i] with { Operation = null };
        }
    }

    public void Run()
    {
        int count = calls.Count;
        for (int i = 0; i < count; i++)
        {
            Call call = calls[i];
            if (call.Operation == null || Clock.Game < call.Due) continue;
            calls[i] = call with { Operation = null };
            try { call.Operation(); }
            catch (Exception problem) { ErrorLog.Report(problem, call.Owner); }
        }

        calls.RemoveAll(static call => call.Operation == null);
    }
}
