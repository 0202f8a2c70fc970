namespace Felthaven.Game.Table.Cue;

/// <summary>The cue at the moment of the stroke: it shoots forward from where it was drawn back to, then fades.</summary>
sealed class CueStroke : Component
{
    /// <summary>Seconds; short enough for the cue to reach the ball before the player sees the ball move.</summary>
    const float Forward = 0.05f;
    const float Fade = 0.22f;

    readonly Picture picture = new() { Name = "Picture" };
    Vector2 from;
    Vector2 to;
    float time;

    public CueStroke()
    {
        Name = "Stroke";
        Children = [picture];
        On = false;
    }

    /// <param name="cue">The picture of the cue that strikes.</param>
    /// <param name="cueObject">The cue's present place, rotation and scale.</param>
    /// <param name="goal">Where the cue's tip ends, in the scene.</param>
    public void Begin(Picture cue, SceneObject cueObject, Vector2 goal)
    {
        (picture.Texture, picture.Size, picture.Pivot, picture.At) = (cue.Texture, cue.Size, cue.Pivot, cue.At);
        (Object.ScenePosition, Object.Rotation, Object.Scale) = (cueObject.ScenePosition, cueObject.Rotation, cueObject.Scale);
        (from, to, time) = (At, At + (goal - new Vector2(cueObject.ScenePosition.X, cueObject.ScenePosition.Y)) * Screen.UnitsPerScene, 0f);
        picture.Alpha = 1f;
        On = true;
    }

    protected override void OnMotion()
    {
        time += Clock.Delta;
        At = Vector2.Lerp(from, to, MathF.Min(1f, time / Forward));
        picture.Alpha = 1f - Math.Clamp((time - Forward) / Fade, 0f, 1f);
        if (time >= Forward + Fade) On = false;
    }
}
