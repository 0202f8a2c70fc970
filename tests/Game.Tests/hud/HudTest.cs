using Felthaven.Game.Tests.Game;

namespace Felthaven.Game.Tests.Hud;

/// <summary>The display around a match that the test leads itself.</summary>
public abstract class HudTest : TableTest
{
    protected static Player Mine => MatchHelper.GetPlayer(0)!;

    protected static Player Other => MatchHelper.GetPlayer(1)!;

    protected static TestMatch OpenMatch(GameMode mode = GameMode.Mode8Ball, MatchType type = MatchType.OneVSOne)
    {
        Open(mode, type);
        TestMatch match = new();
        match.OnEnter(type);
        for (int seat = 0; seat < 2; seat++)
        {
            PlayerUI panel = InGameUI.Instant!.GetPlayerUIComponent(seat);
            panel.ownerPlayer = match.GetPlayer(seat);
            panel.SetUserData();
        }

        Run(0.04);
        return match;
    }

    /// <summary>A part of the display by its name, switched on or not.</summary>
    protected static SceneObject Part(string name) =>
        InGameUI.Instant!.Object.Named(name) ?? throw new InvalidOperationException($"The display has no {name}.");

    protected static string TextOf(string name) => Part(name).Get<Label>()!.Text;

    protected sealed class TestMatch : RunningMatch
    {
        public override void OnEnter(MatchType matchType)
        {
            base.OnEnter(matchType);
            (players[0].serialID, players[0].nickName) = (1, "Mika");
            (players[1].serialID, players[1].nickName) = (2, "Otto");
            Turn(0);
            ChangeMatchState(MatchState.ShotWait);
        }

        public long Pot
        {
            set => TableMoney = value;
        }

        public void Turn(int seat)
        {
            GetCurrTurnSerialID = players[seat].serialID;
            players[seat].SetPlayTurn(PlayTurn.TurnOn);
            players[1 - seat].SetPlayTurn(PlayTurn.TurnOff);
        }
    }
}
