namespace Felthaven.Server.Chat;

/// <param name="Serial">Grows with each line.</param>
/// <param name="Player">Who has written it.</param>
/// <param name="Text">As he wrote it.</param>
/// <param name="When">In seconds as messages carry them.</param>
public sealed record ChatLine(long Serial, long Player, string Text, long When);
