namespace Felthaven.Game.Table;

/// <summary>Makes the balls heard.</summary>
sealed class TableSounds : IBallSounds
{
    /// <summary>Clicks of a break that sound at once; more would be noise.</summary>
    const int MostClicks = 4;

    public void Cushion(float volume) => JukeBox.Instant.Play("CUSHION_COLLISION", false, volume);

    public void Balls(float volume) => JukeBox.Instant.PlayAudioSource("BALL_COLLISION", false, volume, MostClicks);

    public void Pocket(float volume) => JukeBox.Instant.Play("BALL_POCKET", false, volume);
}
