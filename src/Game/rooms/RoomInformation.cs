/*
 * Fills a strip with up to five short facts about a room, separators between them, and a random
 * tip beneath. Show gathers the facts from the room's record, writes them into labels that are
 * made once and reused, then spaces them by their measured widths. ShowTip changes only the tip,
 * so it can be called apart from Show.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Rooms;

/// <summary>Describes the chosen room in one line, with a tip below.</summary>
sealed class RoomInformation : Slab
{
    /// <summary>
    /// The longest list Facts can give: game, points, time, experience and stake. Show cuts off
    /// what comes after, so a further fact needs a higher number here.
    /// </summary>
    const int Most = 5;
    const int FirstTip = 10300401;
    const int Tips = 9;
    const float Gap = 27f;
    const float LineWidth = 510f;

    readonly Sprite ball = new() { Size = (28, 28) };
    readonly Label[] facts = [.. Enumerable.Range(0, Most).Select(static _ => new Label("", TextStyles.Value) { Pivot = Pivot.Left })];
    readonly Sprite[] sights = [.. Enumerable.Range(0, Most - 1).Select(static _ => new Sprite("sight", 9, 9) { Colour = Palette.Ink4 })];
    readonly Label tip = new("", TextStyles.Detail) { Pivot = Pivot.Left, At = new(-272, -19) };

    public RoomInformation(int width, int height) : base(Planes.Panel, width, height) =>
        Children = [ball, .. facts, .. sights, tip];

    public void ShowTip() => tip.Text = Texts.Get(FirstTip + Stage.Random.Whole(0, Tips));

    public void Show(BS_GAMETABLE room)
    {
        ball.Picture = RoomLooks.BallOf(room);
        ball.At = new Vector2(-260, 19);
        string[] known = [.. Facts(room).Where(static fact => fact.Length > 0).Take(Most)];
        // Has to come before the gap is worked out, which reads the widths of these texts. Spare
        // labels are emptied, or facts of the previous room would stay.
        for (int i = 0; i < Most; i++) facts[i].Text = i < known.Length ? known[i] : "";
        // The gaps shrink in languages with longer words.
        float gap = MathF.Min(Gap, (LineWidth - facts.Sum(static fact => fact.Width)) / Math.Max(1, known.Length - 1));
        // Five facts 430 wide in all leave 80 for four gaps, so 20 each. At 390 they would get 30,
        // which is cut to 27.
        float left = -234f;
        for (int i = 0; i < Most; i++)
        {
            facts[i].At = new Vector2(left, 19);
            left += facts[i].Width + gap;
            if (i == Most - 1) continue;
            // On only between two facts: with three known, the first two show.
            sights[i].On = i < known.Length - 1;
            // By now left is past the gap, so half a gap back is its middle.
            sights[i].At = new Vector2(left - gap / 2f, 19);
        }
    }

    static IEnumerable<string> Facts(BS_GAMETABLE room)
    {
        yield return Game(room);
        if (room.game_TargetScore > 0)
        {
            yield return $"{room.game_TargetScore} {Texts.Get(Say.Points)}";
            // Except in a race, time stands still while balls roll, so such a match takes about twice as long.
            yield return room.Match == MatchType.Race
                ? $"{room.game_Time / 60} {Texts.Get(Say.Min)}"
                : Say.MinutesOfPlay(room.game_Time / 60);
        }
        else
        {
            // In rooms for stakes, the game's name already contains the rule.
            if (room.game_RoomScoreGold == 0) yield return Texts.Get(room.game_RoomRule1_Desc);
            yield return Texts.Get(Say.ThirtyToSixtySAShot);
        }

        yield return $"{room.game_RoomWinEXP} {Texts.Get(Say.Experience)}";
        if (room.game_RoomScoreGold > 0) yield return $"{Texts.Get(Say.Stake)}: {AmountText.ConvertNumberText(room.game_RoomScoreGold)}";
    }

    /// <summary>
    /// The first match wins, so a rule for stakes or champions decides the name before the room's
    /// type does.
    /// </summary>
    public static string Game(BS_GAMETABLE room) => Texts.Get(room switch
    {
        { game_RoomRule1: EGAME_ROOM_RULE1._3CUSHION_CHAMPION_RANDOM } => Say.ChampionRoom,
        { game_RoomRule1: EGAME_ROOM_RULE1._8BALL_BETTING } => Say.EightBallForStakes,
        { game_RoomRule1: EGAME_ROOM_RULE1._9BALL_BETTING } => Say.NineBallForStakes,
        { game_RoomRule1: EGAME_ROOM_RULE1._3CUSHION_BETTING } => Say.ThreeCushionForStakes,
        { game_RoomType: EGAME_ROOM_TYPE._9BALL_RACE } => Say.NineBallRace,
        { game_RoomType: EGAME_ROOM_TYPE._3CUSHION_RACE } => RoomUtils.Is4Ball(room) ? Say.FourBallRace : Say.ThreeCushionRace,
        { IsCup: true } => Say.EightBallCup,
        _ => RoomLooks.GameOf(room).OneOnOne,
    });
}
