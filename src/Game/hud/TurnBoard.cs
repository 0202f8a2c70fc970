namespace Felthaven.Game.Hud;

/// <summary>Shows in practice what the shooter has to hit, and why it is their turn. In a match the prize has this place.</summary>
public sealed class TurnBoard : Component
{
    const int Wide = 272;

    /// <summary>Keeps the words legible when the cue lies behind them.</summary>
    static readonly TextShadow dark = new(0f, 0f, 3f, Palette.Ink0);

    readonly Label task = Line("TurnTask", TextStyles.Item, 323f, 28);
    readonly Label reason = Line("TurnReason", TextStyles.Detail with { Size = 14f }, 288f, 38);

    public TurnBoard()
    {
        Name = "Turn";
        Children = [task, reason];
    }

    /// <summary>At carom the lines stand higher, to leave room for the clock below them.</summary>
    protected override void OnStart()
    {
        if (Discipline.Current.IsPool) return;
        task.At = new(0f, 330f);
        (reason.At, reason.Size) = (new(0f, 310f), (Wide, 20));
    }

    public void NextTurn()
    {
        bool isPractice = MatchHelper.isExerciseMatch();
        task.Text = !isPractice ? ""
            : MatchHelper.isFreeCueBall() ? $"{Texts.Get(Say.BallInHand)}. {MatchHelper.GetTurnTask()}"
            : MatchHelper.GetTurnTask();
        reason.Text = isPractice ? MatchHelper.GetTurnReason() : "";
        // The first turn needs no reason, so this line explains how to aim.
        if (isPractice && MatchHelper.isBreakCueBall() && reason.Text == "") reason.Text = Texts.Get(Say.DragAcrossTheTableToTurn);
    }

    static Label Line(string name, TextStyle letters, float y, int high) => new("", letters)
    {
        Name = name,
        At = new(0f, y),
        Sizing = TextSizing.Shrink,
        Size = (Wide, high),
        Writing = { Shadow = dark },
    };
}
