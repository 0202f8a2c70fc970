using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Rings over the pockets, for rooms in which players have to call a pocket before they shoot. The rings blink until a pocket is called,
/// and stay faintly visible until the stroke, so that the player can still choose another one.
/// </summary>
public sealed class RuleCallMarkUI : Component
{
    const int Count = 6;
    const float BlinkTime = 0.5f;
    const float Quiet = 0.3f;

    readonly SceneObject[] marks = new SceneObject[Count];
    readonly SceneObject[] mine = new SceneObject[Count];
    readonly SceneObject[] others = new SceneObject[Count];
    readonly Label label = new("", TextStyles.Item.OnChalk())
    {
        Name = "Call",
        At = new Vector2(0f, 3f),
        Sizing = TextSizing.Shrink,
        Size = (TopBanner.Wide - 24, 60),
    };

    /// <summary>The notice covers the prize at the top: over the table it could hide a pocket.</summary>
    readonly Slab info = new(Planes.ChalkCard, TopBanner.Wide, TopBanner.High)
    {
        Name = "Call info",
        At = new Vector2(0f, TopBanner.Rest),
        With =
        [
            new Panel { Depth = 150 },
            new ScaleTween { From = new(1.12f, 1.12f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false },
        ],
    };

    public RuleCallMarkUI()
    {
        Name = "Pocket call";
        info.Children = [label];
        HoleType[] holes = PoolWalls.All.hole;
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
        TurnOff();
    }

    /// <summary>Null outside a match.</summary>
    public static RuleCallMarkUI? Instant { get; private set; }

    /// <summary>Asks the player to call a pocket, or shows that the opponent has to.</summary>
    public void TurnOn()
    {
        TurnOff();
        info.On = true;
        label.Text = MatchHelper.isMyTurn()
            ? Texts.Get(Say.ChooseAPocketNow)
            : Say.IsChoosingAPocket(MatchHelper.GetCurrTurnPlayer()?.nickName);
        if (!MatchHelper.isMyTurn()) return;
        foreach (SceneObject mark in marks)
        {
            mark.On = true;
            mark.Get<AlphaTween>()!.Enabled = true;
            mark.Get<AlphaTween>()!.Reset();
        }
    }

    public void TurnOff()
    {
        Close();
        Show(mine, false);
        Show(others, false);
    }

    /// <summary>Ends the choice at the stroke; the called pocket stays marked.</summary>
    public void Close()
    {
        info.On = false;
        Show(marks, false);
    }

    /// <summary>Marks the pocket that the current player has called, now or before this table was set up.</summary>
    public void ShowCalled(int callId)
    {
        TurnOff();
        bool isMine = MatchHelper.isMyTurn();
        (isMine ? mine : others)[callId].On = true;
        for (int pocket = 0; isMine && pocket < Count; pocket++)
        {
            marks[pocket].On = pocket != callId;
            marks[pocket].Get<AlphaTween>()!.Enabled = false;
            marks[pocket].Get<Sprite>()!.Alpha = Quiet;
        }
    }

    /// <summary>Draws attention to the notice when the player pulls the cue before calling a pocket.</summary>
    public void Remind() => info.Object.RestartTweens();

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    void CallMarkPressed(int callId)
    {
        if (MatchHelper.isMyTurn()) PoolMatch.Instant?.UXCallPocketSelect(callId);
    }

    static void Show(SceneObject[] objects, bool show)
    {
        foreach (SceneObject one in objects) one.On = show;
    }
}
