namespace Felthaven.Engine.Frame;

/// <summary>What a routine waits for before it goes on.</summary>
public readonly struct Wait
{
    enum Kind
    {
        Frame,
        EndOfFrame,
        Seconds,
        Task,
        Routine,
        Until,
    }

    readonly Kind kind;
    readonly float until;
    readonly object? awaited;

    Wait(Kind kind, float until = 0f, object? awaited = null)
    {
        this.kind = kind;
        this.until = until;
        this.awaited = awaited;
    }

    public static Wait Frame => default;

    /// <summary>After drawing: the picture is complete.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    public static Wait Seconds(float seconds) => new(Kind.Seconds, Clock.Game + seconds);

    /// <summary>For a download or a file. The routine then reads the result or failure from the task.</summary>
    public static Wait For(Task task) => new(Kind.Task, 0f, task);

    /// <summary>For the end of another routine. Null, for one that never started, counts as ended.</summary>
    public static Wait For(Routine? routine) => new(Kind.Routine, 0f, routine);

    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0f, condition);

    internal bool OverAt(Moment moment) => kind switch
    {
        Kind.EndOfFrame => moment == Moment.EndOfFrame,
        _ => moment == Moment.Frame && Over,
    };

    bool Over => kind switch
    {
        Kind.Seconds => Clock.Game >= until,
        Kind.Task => ((Task)awaited!).IsCompleted,
        Kind.Routine => awaited is not Routine { Running: true },
        Kind.Until => ((Func<bool>)awaited!)(),
        _ => true,
    };
}

enum Moment
{
    Frame,
    EndOfFrame,
}
