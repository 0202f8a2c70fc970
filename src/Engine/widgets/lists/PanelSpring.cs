using System.Numerics;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets.Lists;

/// <summary>Moves a panel's content to a place, fast at first and then ever slower. Switched on while it is running.</summary>
public sealed class PanelSpring : Component
{
    const float Near = 0.5f;

    /// <summary>The panel object's local position at the end.</summary>
    public Vector2 Target { get; set; }

    public float Strength { get; set; } = 10f;

    public bool IsRunning => ActiveAndEnabled;

    public HandlerList Finished { get; private set; } = new();

    public static PanelSpring Begin(Panel panel, Vector2 target, float strength = 10f)
    {
        PanelSpring spring = panel.Object.Get<PanelSpring>() ?? panel.Object.Add(new PanelSpring { Enabled = false });
        spring.Target = target;
        spring.Strength = strength;
        spring.Enabled = true;
        return spring;
    }

    protected internal override void OnMotion()
    {
        if (Object.Get<Panel>() is not { } panel) return;
        Vector2 way = Target - At;
        if (way.Length() > Near)
        {
            panel.MoveContent(way * (1f - MathF.Exp(-Strength * Clock.RealDelta)));
            return;
        }

        panel.MoveContent(way);
        Enabled = false;
        Finished.Run(this);
    }
}
