using System.Text.RegularExpressions;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Presses buttons at random, with slow answers and a connection that breaks now and then.</summary>
public sealed partial class RandomPressTests : TogetherTest
{
    const int Presses = 80, FromMondayToSaturday = 5 * 24;

    /// <summary>Some of the weekly events take place only at weekends.</summary>
    public RandomPressTests() : base(hasEvents: true) => Sleep(FromMondayToSaturday);

    [Fact]
    public void No_menu_shows_the_key_of_a_text()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"fill {anna.Ask(Seat.Account)}");
        foreach (string menu in anna.Ask(Seat.Menus))
        {
            GoHome(anna);
            anna.Do(Seat.OpenMenu, menu);
            Run(1);
            Assert.Equal((menu, ""), (menu, anna.Ask(Keys)));
        }
    }

    /// <summary>A storm is 80 random presses. A thousand storms take three minutes.</summary>
    [Theory, InlineData(5)]
    public void The_back_key_alone_leads_home(int storms)
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"fill {anna.Ask(Seat.Account)}");
        Run(2);
        for (int storm = 1; storm <= storms; storm++)
        {
            Random random = new(storm);
            List<string> pressed = [];
            WireOf(anna).Delay = random.Next(4) * 0.4;
            for (int i = 0; i < Presses && !anna.Ask(Seat.HasClosed); i++)
            {
                if (random.Next(200) == 0) WireOf(anna).Cut();
                pressed.Add(anna.Ask(PressSomething, random.Next()));
                Run(random.Next(1, 25) * 0.02);
                Assert.Equal("", anna.Ask(Keys));
            }

            if (anna.Ask(Seat.HasClosed))
            {
                anna.Do(Seat.StartAgain);
                ReachLobby(anna);
            }

            Run(3);
            GoHome(anna);
            Assert.True(
                anna.Ask(Seat.IsHome),
                $"Storm {storm} leaves no way home from {anna.Ask(Screen)} after {string.Join("; ", pressed.TakeLast(20))}.");
        }
    }

    static string Screen() => $"{Seat.Scene()} ({Words()})";

    static string Words() => string.Join(
        " | ", from label in Stage.FindAll<Label>() where label.ActiveAndEnabled && label.FinalAlpha > 0f select label.Writing.PlainText);

    /// <summary>
    /// Keys that stand on the screen in place of their texts. Accounts and amounts may have eight digits as well, but no text belongs to
    /// them.
    /// </summary>
    static string Keys() =>
        string.Join(", ", from number in EightDigits.Matches(Words()) where Texts.Get(number.Value) != number.Value select number.Value);

    [GeneratedRegex(@"\b\d{8}\b")]
    private static partial Regex EightDigits { get; }

    static string PressSomething(int seed)
    {
        Random random = new(seed);
        if (random.Next(9) == 0)
        {
            Seat.Hand.Hit(Key.Escape);
            return "Escape";
        }

        HitArea[] areas = [.. Seat.Buttons()];
        random.Shuffle(areas);
        if (Array.Find(areas, Hand.Reaches) is not { } area) return "nothing";
        Vector2 place = Hand.OnScreen(area.Object, area.Centre);
        for (int times = random.Next(5) == 0 ? 2 : 1; times > 0; times--) Seat.Hand.PressAt(place);
        return $"{area.Object.GetInParents<Controller>()?.GetType().Name}: {area.Name}";
    }
}
