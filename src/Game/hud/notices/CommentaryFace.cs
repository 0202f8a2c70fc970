namespace Felthaven.Game.Hud.Notices;

/// <summary>How the commentator looks at what he tells.</summary>
public enum CommentaryFace
{
    Happy,
    Sorry,
    Best,
    Flat,
    Smile,
}
