// Dormant until an icon stands at the end of a text that changes.
namespace Felthaven.Game.Dormant;

/// <summary>Keeps icons at the same distance from the end of a label, whatever its text. Place them for an empty label.</summary>
public sealed class UILabelIcon : Component
{
    int shown;

    public required SceneObject[] Moved { get; init; }

    /// <summary>Whether the icons are to the left of a centred label. Other labels grow to one side only, so there it doesn't matter.</summary>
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
