// Dormant until an icon stands at the end of a text that changes.
namespace Felthaven.Game.Dormant;

/// <summary>Whatever is written on its label, icons keep their distance from its end. They are placed for an empty one.</summary>
public sealed class UILabelIcon : Component
{
    int shown;

    public required SceneObject[] Moved { get; init; }

    /// <summary>On which side of a centred label they are; the others grow to one side only.</summary>
    public bool IsLeft { get; init; }

    protected override void OnLayout()
    {
        Label label = Object.Get<Label>()!;
        float more = (label.Width - shown) * ((int)label.Pivot % 3) switch
        {
            0 => 1f,
            2 => -1f,
            _ => IsLeft ? -0.5f : 0.5f,
        };
        shown = label.Width;
        foreach (SceneObject icon in Moved) icon.Position += new Vector3(more, 0f, 0f);
    }
}
