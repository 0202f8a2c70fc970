namespace Felthaven.Game.Table;

/// <summary>Plays the sounds of the balls.</summary>
sealed class TableSounds : IBallSounds
{
    /// <summary>While more clicks of balls than this still sound, no other is played: after a break they would be noise.</summary>
    const int MostClicks = 4;

    public void Cushion(float volume) => JukeBox.Instant.Play("CUSHION_COLLISION", false, volume);

    public void Balls(float volume) => JukeBox.Instant.PlayAudioSource("BALL_COLLISION", false, volume, MostClicks);

    public void Pocket(float volume) => JukeBox.Instant.Play("BALL_POCKET", false, volume);
}
