/*
 * Adds one line, made of name and callback, to a list that belongs to the test. Diaries that share
 * a list thus show the order between objects.
 */
namespace Felthaven.Engine.Tests.Objects;

/// <summary>Writes down every callback it gets.</summary>
sealed class Diary(List<string> lines, string name) : Component
{
    public Action? WhenStarted { get; init; }

    protected override void OnCreated() => lines.Add($"{name} created");

    protected override void OnEnabled() => lines.Add($"{name} enabled");

    protected override void OnDisabled() => lines.Add($"{name} disabled");

    protected override void OnDestroyed() => lines.Add($"{name} destroyed");

    protected override void OnStart()
    {
        // Written before WhenStarted runs, so that whatever the handler causes, such as a
        // newcomer's lines, comes after it.
        lines.Add($"{name} start");
        WhenStarted?.Invoke();
    }

    protected override void OnFixedStep() => lines.Add($"{name} fixed");

    protected override void OnFrame() => lines.Add($"{name} frame");

    protected override void OnMotion() => lines.Add($"{name} motion");

    protected override void OnLateFrame() => lines.Add($"{name} late");

    protected override void OnLayout() => lines.Add($"{name} layout");
}
