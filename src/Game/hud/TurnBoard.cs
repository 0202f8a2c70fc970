namespace Felthaven.Game.Hud;

/// <summary>
/// Between two who practise stands what the shooter has to hit, and why it is his turn. In a match the prize has that place.
/// </summary>
public sealed class TurnBoard : Component
{
    const float Wide = 264f;

    /// <summary>The cue may lie behind the words.</summary>
    static readonly TextShadow dark = new(0f, 0f, 3f, Palette.Ink0);

    readonly Label task = new("", Letters.Item)
    {
        Name = "TurnTask",
        At = new(0f, 321f),
        Writing = { Shadow = dark },
    };
    readonly Label reason = new("", Letters.Detail)
    {
        Name = "TurnReason",
        At = new(0f, 288f),
        FontSize = 15,
        Writing = { Markup = false, BoxWidth = Wide, Shadow = dark },
    };

    public TurnBoard()
    {
        Name = "Turn";
        Children = [task, reason];
    }

    public void NextTurn()
    {
        bool tells = MatchHelper.isExerciseMatch();
        task.Text = tells ? MatchHelper.GetTurnTask() : "";
        reason.Text = tells ? Explain(MatchHelper.GetTurnReason()) : "";
    }

    /// <summary>The first turn needs no reason, so it has room for how one aims.</summary>
    static string Explain(string why) => MatchHelper.isBreakCueBall() && why == "" ? Texts.Get("23200101")
        : MatchHelper.isFreeCueBall() ? $"{why}\n{Texts.Get("11100126")}"
        : why;
}
