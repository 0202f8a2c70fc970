/*
 * CommentaryBubble picks a sprite for each mood; Flat takes its fallback.
 */
namespace Felthaven.Game.Hud.Notices;

/// <summary>The commentator's expression.</summary>
public enum CommentaryFace
{
    Happy,
    Sorry,
    Best,
    Flat,
    Smile,
}
