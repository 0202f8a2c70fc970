namespace Felthaven.Game.Table;

/// <summary>
/// Plays the sounds of the balls: the harder a hit, the shorter and brighter. Hits of one frame would all begin at the same moment, so only
/// the loudest of each kind is heard.
/// </summary>
sealed class TableSounds : Component, IBallSounds
{
    /// <summary>While more clicks of balls than this still sound, no other is played: after a break they would be noise.</summary>
    const int MostClicks = 4;

    /// <summary>As many contacts of balls in one frame sound like a break.</summary>
    const int Crowd = 4;

    readonly Hits balls = new("BALL_COLLISION", "BALL_COLLISION_2", "BALL_COLLISION_3", "BALL_COLLISION_4");
    readonly Hits cushions = new("CUSHION_COLLISION", "CUSHION_COLLISION_2", "CUSHION_COLLISION_3");
    readonly Hits pockets = new("BALL_POCKET", "BALL_POCKET_2", "BALL_POCKET_3");

    /// <summary>
    /// Where a sound comes from. The table lies on its side; at its ends, sounds are a third of the way to the left or right.
    /// </summary>
    public static float Pan(Vect place) => (float)Math.Clamp(place.y / BallPoolDef.TABLE_L * 2, -1, 1) / 3f;

    public void Cushion(float volume, Vect place) => cushions.Add(volume, place);

    public void Balls(float volume, Vect place) => balls.Add(volume, place);

    public void Pocket(float volume, Vect place) => pockets.Add(volume, place);

    protected override void OnFrame()
    {
        if (balls.Count > 0)
        {
            // The faster two balls meet, the shorter they touch, by the fifth root. At a tenth of the highest speed, the volume is almost
            // 0.
            float pitch = MathF.Pow(0.1f + 0.9f * balls.Volume, 0.2f);
            string sound = balls.Count < Crowd ? balls.Next() : "BREAK";
            JukeBox.Instant.PlayAudioSource(sound, false, balls.Volume, MostClicks, pitch, balls.Pan);
        }

        if (cushions.Count > 0) JukeBox.Instant.Play(cushions.Next(), false, cushions.Volume, 0.9f + 0.2f * cushions.Volume, cushions.Pan);
        if (pockets.Count > 0) JukeBox.Instant.Play(pockets.Next(), false, pockets.Volume, pockets.Volume, pockets.Pan);
        balls.Clear();
        cushions.Clear();
        pockets.Clear();
    }

    /// <summary>The hits of one kind in a frame, and the sounds that take turns for them.</summary>
    sealed class Hits(params string[] sounds)
    {
        int last;

        public int Count { get; private set; }

        public float Volume { get; private set; }

        public float Pan { get; private set; }

        public void Add(float volume, Vect place)
        {
            Count++;
            if (volume > Volume) (Volume, Pan) = (volume, TableSounds.Pan(place));
        }

        public void Clear() => (Count, Volume) = (0, 0f);

        public string Next() => sounds[last = (last + 1) % sounds.Length];
    }
}
