namespace Felthaven.Server.Chat;

/// <param name="Serial">Grows with each line.</param>
/// <param name="Player">Serial of the writer.</param>
/// <param name="Text">What the player has written; of made-up members "@" and the number of a text.</param>
/// <param name="When">In seconds as messages carry them.</param>
public sealed record ChatLine(long Serial, long Player, string Text, long When);
