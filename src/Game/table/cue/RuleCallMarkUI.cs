using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Table.Cue;

/// <summary>Rings over the pockets, for rooms in which the player has to name his pocket before he shoots.</summary>
public sealed class RuleCallMarkUI : Component
{
    const int Count = 6;
    const float BlinkTime = 0.5f;

    readonly SceneObject[] marks = new SceneObject[Count];
    readonly SceneObject[] mine = new SceneObject[Count];
    readonly SceneObject[] others = new SceneObject[Count];
    readonly Label label = new("", Letters.Item.OnChalk()) { Name = "Call", At = new Vector2(0f, 3f), Sizing = TextSizing.Shrink, Size = (TopBanner.Wide - 24, 60) };

    /// <summary>In front of the prize: over the table it could lie on a pocket's way.</summary>
    readonly Slab info = new(Planes.ChalkCard, TopBanner.Wide, TopBanner.High)
    {
        Name = "Call info",
        At = new Vector2(0f, TopBanner.Rest),
        With = [new Panel { Depth = 150 }],
    };

    public RuleCallMarkUI()
    {
        Name = "Pocket call";
        info.Children = [label];
        HoleType[] holes = PoolWalls.Create().hole;
        for (int pocket = 0; pocket < Count; pocket++)
        {
            int called = pocket;
            Vector2 place = TableOnScreen.Place(holes[Pockets.InSimulation(pocket) - 1].pos);
            marks[pocket] = new Sprite(UIDefine.CallSprite, 84, 84)
            {
                Name = $"Pocket {pocket}",
                At = place,
                With =
                [
                    new HitArea(),
                    new TouchListener { WhenClicked = () => CallMarkPressed(called) },
                    new AlphaTween { From = 1f, To = 0.35f, Duration = BlinkTime, Style = TweenStyle.PingPong },
                ],
            };
            mine[pocket] = new Sprite(UIDefine.CallSprite, 72, 72) { Name = $"My pocket {pocket}", At = place };
            others[pocket] = new Sprite(UIDefine.CallSprite, 72, 72) { Name = $"Opponent's pocket {pocket}", At = place, Alpha = 0.6f };
            Children = [mine[pocket], others[pocket], marks[pocket]];
        }

        Children = [info];
        info.On = false;
        Show(marks, false);
        HideCalls();
    }

    /// <summary>Null outside a match.</summary>
    public static RuleCallMarkUI? Instant { get; private set; }

    public void TurnOn()
    {
        ShowCallMark(true);
        HideCalls();
    }

    public void TurnOff()
    {
        ShowCallMark(false);
        Show(marks, false);
        HideCalls();
    }

    public void ShowCallMark(bool show)
    {
        info.On = show;
        bool canChoose = show && MatchHelper.isMyTurn();
        label.Text = MatchHelper.isMyTurn() ? Texts.Get("62004118") : Texts.Format("62004119", MatchHelper.GetCurrTurnPlayer()?.nickName);
        foreach (SceneObject mark in marks)
        {
            mark.On = canChoose;
            if (canChoose) mark.Get<AlphaTween>()!.Reset();
        }
    }

    /// <summary>Whoever has the turn had named it before this table was set up.</summary>
    public void ShowCalled(int callId)
    {
        TurnOff();
        (MatchHelper.isMyTurn() ? mine : others)[callId].On = true;
    }

    public void ShowOtherTurnCallMark(int callId, bool show) => others[callId].On = show;

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    void CallMarkPressed(int callId)
    {
        if (!MatchHelper.isMyTurn()) return;
        ShowCallMark(false);
        mine[callId].On = true;
        BallPoolMatch.Instant?.UXCallPocketSelect(callId);
    }

    void HideCalls()
    {
        Show(mine, false);
        Show(others, false);
    }

    static void Show(SceneObject[] objects, bool show)
    {
        foreach (SceneObject one in objects) one.On = show;
    }
}
