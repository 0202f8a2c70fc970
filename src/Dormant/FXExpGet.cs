// Dormant until slot machines give experience.
using static Felthaven.Game.Dormant.ExpPlan;

namespace Felthaven.Game.Dormant;

/// <summary>
/// Shows how a cue gains experience: bars fill, and drain into its level. At the highest level of its grade all goes into the player's
/// stock instead.
/// </summary>
public sealed class FXExpGet : Component
{
    const float Pause = 0.5f, FadeTime = 0.3f;
    /// <summary>
    /// A cue of grade 3 counts as full from level 30 on, since ProcessGetExp compares the starting
    /// level with the grade times this number.
    /// </summary>
    const int LevelsOfGrade = 10;

    readonly ThinRail[] fills = [new(240, 16) { At = new(0f, 24f) }, new(240, 16), new(240, 16) { At = new(0f, -24f) }];
    readonly ThinRail gauge = new(240) { At = new(0f, -72f) };
    readonly Label gaugeText = new("", TextStyles.Label) { At = new(0f, -96f) };
    readonly Label won = new("", TextStyles.Card) { At = new(0f, 72f), On = false };
    readonly Emitter burst = new("sight") { Burst = 16, Speed = new(80f, 300f), Life = 0.6f, Colour = Palette.One, On = false };
    readonly AlphaTween fade = new() { From = 1f, To = 0f, Duration = FadeTime, Enabled = false };
    readonly Queue<BarStep> bars = [];
    readonly Queue<LevelStep> levels = [];

    ExpPlan? plan;
    ExpGetState state;
    long stockBefore;
    bool isForStock;
    /// <summary>
    /// Enter sets all three back to zero. Within a state, barTime also restarts with each bar and
    /// levelTime with each level, while stateTime runs on.
    /// </summary>
    float barTime, levelTime, stateTime;

    public FXExpGet()
    {
        On = false;
        With = [new Panel { Depth = 2 }, fade];
        Children = [.. fills, gauge, gaugeText, won, burst];
        fade.WhenFinished = End;
    }

    enum ExpGetState
    {
        None,
        Fill,
        Full,
        Drain,
        Wait,
        FadeOut,
        Finish,
    }

    public event Action? FxFinishEvent;

    /// <summary>Shows the experience that the cue can't take.</summary>
    public ExpStockInfoVP? Stock { get; set; }

    public bool IsFinish => state == ExpGetState.Finish;

    public void ProcessGetExp(int cueIndex, int cueGrade, (int Level, int Exp) from, (int Level, int Exp) to, long stock)
    {
        int group = TableUtil.Find<BS_CUETABLE>(cueIndex)?.LvlUp_ID ?? 0;
        plan = new([.. TableUtil.All<BS_CUE_LVLUP>().Where(row => row.LvlUp_ID == group)], PAM.Instant.SlotMachineCueExp, from, to);
        (stockBefore, isForStock) = (stock, from.Level >= cueGrade * LevelsOfGrade);
        On = true;
        fade.Enabled = won.On = burst.On = false;
        // The fade that ends a run takes the panel to 0, so without this line the next run would
        // be invisible.
        Object.Get<Panel>()!.Alpha = 1f;
        foreach (ThinRail bar in fills) bar.Value = 0f;
        gauge.On = gaugeText.On = !isForStock;
        levels.Clear();
        // For the stock the queue of levels stays empty, so the bars alone decide how long the
        // drain lasts.
        if (isForStock) Stock?.SetGrayColor();
        else foreach (LevelStep step in plan.Levels) levels.Enqueue(step);
        Enter(ExpGetState.Fill, plan.Fills);
        // The plan has no levels if the table has no row for the starting level. Enter comes first
        // because End must have the last word on the state. FxFinishEvent is then raised before
        // this call returns, so listeners have to be added beforehand.
        if (plan.Levels.Count == 0) End();
    }

    protected override void OnFrame()
    {
        stateTime += Clock.Delta;
        switch (state)
        {
            case ExpGetState.Fill when !PlayBars(): Enter(ExpGetState.Full, []); break;
            case ExpGetState.Full when stateTime >= Pause: Enter(ExpGetState.Drain, plan!.Drains); break;
            case ExpGetState.Drain: Drain(); break;
            case ExpGetState.Wait when stateTime >= Pause: FadeOut(); break;
        }
    }

    void Enter(ExpGetState next, IEnumerable<BarStep> steps)
    {
        (state, stateTime, barTime, levelTime) = (next, 0f, 0f, 0f);
        bars.Clear();
        foreach (BarStep step in steps) bars.Enqueue(step);
    }

    /// <summary>Fills or drains the bars one after the other. Returns false once all are done.</summary>
    bool PlayBars()
    {
        if (!bars.TryPeek(out BarStep step)) return false;
        barTime += Clock.Delta;
        float share = step.Seconds > 0f ? Math.Min(1f, barTime / step.Seconds) : 1f;
        // A plan may have more bars than there are rails; the surplus ones share the last rail.
        fills[Math.Min(step.Bar, fills.Length - 1)].Value = float.Lerp(step.From, step.To, share);
        if (share < 1f) return true;
        barTime = 0f;
        bars.Dequeue();
        if (step.To >= 1f) Burst(step.IsPerfect ? 40 : 16);
        return bars.Count > 0;
    }

    void Drain()
    {
        // Both calls stand before the test, as joining them with || would hold the levels still
        // until the bars are empty.
        bool drains = PlayBars(), climbs = PlayLevels();
        // With 500 in stock, 200 won and a drain of 2 seconds, the stock shows 550 after half a
        // second.
        if (isForStock) Stock?.currExp = stockBefore + (long)(plan!.Goal * Math.Min(1f, stateTime / plan.DrainTime));
        if (drains || climbs) return;
        won.Text = $"+{plan!.Goal}";
        won.On = true;
        Enter(ExpGetState.Wait, []);
    }

    bool PlayLevels()
    {
        if (!levels.TryPeek(out LevelStep step)) return false;
        // Capped so that the last frame hits Start + Added exactly. With Start 40, Added 60 and
        // Next 100, half the time gives 70/100 EXP and a gauge of 0.7. ExpPlan grants each level
        // at least 0.2 seconds, so the division by Seconds never meets a zero.
        levelTime = Math.Min(step.Seconds, levelTime + Clock.Delta);
        float value = step.Start + levelTime / step.Seconds * step.Added;
        gaugeText.Text = $"{(int)value}/{step.Next} EXP";
        gauge.Value = value / step.Next;
        if (levelTime < step.Seconds) return true;
        levelTime = 0f;
        levels.Dequeue();
        if (step.IsComplete)
        {
            Burst(24);
            JukeBox.Instant.Play("POOL_SLOT_CUE_LEVELUP", false);
        }

        return levels.Count > 0;
    }

    void FadeOut()
    {
        Enter(ExpGetState.FadeOut, []);
        fade.Reset();
        fade.PlayForward();
    }

    void End()
    {
        // State and On change before the event, so a listener sees IsFinish as true and can start
        // the next run without it being switched off again.
        state = ExpGetState.Finish;
        if (isForStock) Stock?.currExp = stockBefore + plan!.Goal;
        On = false;
        FxFinishEvent?.Invoke();
    }

    void Burst(int sights)
    {
        burst.On = false;
        burst.Burst = sights;
        burst.On = true;
    }
}
