// Dormant until an icon stands at the end of a text that changes.
namespace Felthaven.Game.Dormant;

/// <summary>Moves icons along with the end of a label as its text grows. Place them as if the label were empty.</summary>
public sealed class UILabelIcon : Component
{
    int shown;

    public required SceneObject[] Moved { get; init; }

    /// <summary>
    /// Whether the icons are at the left end of a centred label. On other labels only one end moves, and the icons follow that.
    /// </summary>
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
