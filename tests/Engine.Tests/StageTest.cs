namespace Felthaven.Engine.Tests;

/// <summary>Gives each test an empty stage, and fails it if the engine reports an error that the test hasn't cleared.</summary>
public abstract class StageTest : IDisposable
{
    readonly ErrorLog.Listener before = ErrorLog.Target;

    protected StageTest()
    {
        Stage.Begin();
        ErrorLog.Target = (text, problem) => Errors.Add(problem == null ? text : $"{text}: {problem.Message}");
    }

    protected List<string> Errors { get; } = [];

    protected static void Run(double seconds, double frame = 0.02)
    {
        for (int left = (int)Math.Round(seconds / frame); left > 0; left--) Stage.RunFrame(frame);
    }

    public virtual void Dispose()
    {
        Stage.End();
        ErrorLog.Target = before;
        GC.SuppressFinalize(this);
        Assert.Empty(Errors);
    }
}
