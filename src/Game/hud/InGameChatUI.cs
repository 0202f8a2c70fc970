using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Hud;

/// <summary>
/// The ready-made sentences that a player can send during a match, in the order set by the player. Sending one closes the list.
/// </summary>
public sealed class InGameChatUI : Component
{
    const int Wide = 308, High = 500;
    const int PackSize = 10;

    readonly IconButton button;
    readonly SceneObject list;
    readonly ScrollArea scroll;
    readonly Grid sentences = new(InGameChatCellUI.Wide, InGameChatCellUI.High + 6, perLine: 1);

    public InGameChatUI()
    {
        Name = "InGameChatUI";
        With = [new Panel { Depth = 250 }];
        Children =
        [
            button = new IconButton("icon_chat") { Name = "Chat", At = new(-590f, 318f), Clicked = OnChatUI },
            list = new SceneObject("Sentences")
            {
                On = false,
                Children =
                [
                    new SceneObject("Beside the list")
                    {
                        Components =
                        [
                            new HitArea { Size = new(Screen.UnitsWide, Screen.UnitsHigh) },
                            new TouchListener { WhenPressed = _ => Hide() },
                        ],
                    },
                    new Slab(Planes.Panel, Wide, High)
                    {
                        // Placed so that the list covers the buttons for fine aiming completely.
                        At = new(-640f + Wide / 2f + 4f, 36f),
                        With =
                        [
                            new HitArea(),
                            new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = 0.16f, Curve = Curve.EaseOut },
                        ],
                        Children =
                        [
                            scroll = new ScrollArea(InGameChatCellUI.Wide, High - 108)
                            {
                                Depth = 251,
                                Fade = 12,
                                At = new(0f, 38f),
                                Children = [sentences],
                            },
                            new IconButton("icon_plus")
                            {
                                Name = "More messages",
                                At = new(0f, 42f - High / 2f),
                                Clicked = OnChatMoreButton,
                            },
                        ],
                    },
                ],
            },
        ];
    }

    public bool IsShown => list.On;

    public void Show()
    {
        PauseUI.Instant?.Hide();
        sentences.Fill(
            MessageOrder.Owned.Where(static sentence => !sentence.Hidden).Select(static sentence => sentence.Message),
            message => new InGameChatCellUI(message) { Clicked = () => Speak(message) });
        list.On = true;
        scroll.View.ToStart();
        list.RestartTweensBelow();
    }

    public void Hide() => list.On = false;

    protected override void OnStart()
    {
        // In a mission stage there is nobody to talk to.
        button.On = !MatchHelper.isVideoReplay() && !MatchHelper.isMissionStage();
        if (MatchHelper.isRaceMatch() || MatchHelper.isClubRaceMatch())
        {
            // In a race the corner holds the button that takes a shot back. This place is free, directly above the rule of a carom race.
            button.At = new Vector2(-112f, 319f);
        }
        else if (PracticeOptions.AreOffered)
        {
            // The button for the practice options shares the corner, above the two for fine aiming.
            button.At = new Vector2(-614f, 318f);
            button.Size = (FineAimButton.Wide, FineAimButton.High);
        }
    }

    void OnChatUI()
    {
        if (MatchHelper.isTutorialMode()) return;
        if (MatchHelper.isClubRaceMatch()) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThereIsNoChatInClub));
        else if (IsShown) Hide();
        else Show();
    }

    /// <summary>Sends a sentence. In a match both players see it only once the server has passed it on.</summary>
    void Speak(int message)
    {
        Hide();
        if (InGameUI.Instant is not { } display) return;
        if (!display.isMsgSendPossible())
        {
            PopupManager.Instant.AddToastMsg(null, Say.YouCanSendMessagesATurn(PAM.Instant.MsgSendTurnCount, PAM.Instant.MsgSendWaitTime));
            return;
        }

        display.SendMsg();
        if (MatchHelper.isExerciseMatch())
        {
            display.GetPlayerUIComponent(0).ShowChatMsg(message);
            return;
        }

        msgPackSet pack = NetData.Instant.AccountProfile.account.dicMsgPackSerials.GetValueOrDefault(message / PackSize * PackSize);
        NetworkSession.Instant.On_rq_pvp_send_message(pack.packSerail, message);
    }

    /// <summary>The shop for more sentences opens once the match is over.</summary>
    void OnChatMoreButton()
    {
        Hide();
        NetData.Instant.QueueChatPackShop = true;
        PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.ThereAreMoreMessages), Texts.Get(Say.OkInMatch));
    }
}
