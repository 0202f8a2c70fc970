namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Players who know their way press a button while its menu is still moving in.</summary>
public sealed class EarlyPressTests : TogetherTest
{
    [Fact]
    public void A_press_does_the_same_while_a_menu_moves_in_and_at_rest()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"fill {anna.Ask(Seat.Account)}");
        Run(2);
        int pressed = 0;
        List<string> differences = [];
        foreach (string menu in anna.Ask(Seat.Menus))
        {
            Open(menu);
            Run(1.5);
            foreach (string button in anna.Ask(Buttons))
            {
                if (Press(menu, button, atRest: true) is not { } calm || Press(menu, button, atRest: false) is not { } early) continue;
                pressed++;
                // Some things can be done only once: then the early press has to do the same as a second one at rest.
                if (early != calm && early != Press(menu, button, atRest: true))
                    differences.Add($"{menu}, {button}\n  at rest {calm}\n  early   {early}");
            }
        }

        Assert.True(differences.Count == 0, string.Join("\n", differences));
        Assert.True(pressed > 250, $"Only {pressed} buttons were pressed.");

        void Open(string menu)
        {
            for (int tries = 0; tries < 25 && !anna.Ask(Seat.IsHome); tries++)
            {
                anna.Do(Seat.GoBack);
                Run(0.5);
            }

            Run(0.3);
            anna.Do(Seat.OpenMenu, menu);
        }

        string? Press(string menu, string button, bool atRest)
        {
            Open(menu);
            if (atRest) Run(1.2);
            for (int frame = 0; frame < 15; frame++)
            {
                if (anna.Ask(PressIfThere, button))
                {
                    Run(1.5);
                    // Rewards are collected one after the other.
                    if (!anna.Ask(IsAnswered)) Until("all is answered", () => anna.Ask(IsAnswered));
                    Run(0.5);
                    return anna.Ask(WhatIsOpen);
                }

                Run(0.02);
            }

            return null;
        }
    }

    static bool IsAnswered() => NetworkSession.Instant.OpenCalls.Count == 0;

    static string[] Buttons() => [.. from one in All() where Hand.Reaches(one.Area) select one.Name];

    static bool PressIfThere(string button)
    {
        HitArea? area = All().FirstOrDefault(one => one.Name == button).Area;
        if (area == null || !Hand.Reaches(area)) return false;
        Seat.Hand.PressAt(Hand.OnScreen(area.Object, area.Centre));
        return true;
    }

    /// <summary>
    /// All buttons of open menus with their names. Of buttons that are named alike, as in the rows of a list, only the first.
    /// </summary>
    static IEnumerable<(string Name, HitArea Area)> All() => (
        from area in Seat.Buttons()
        let menu = area.Object.GetInParents<ClosableController>()
        where menu != null
        select ($"{menu.GetType().Name}: {area.Name} \"{area.Object.GetInChildren<Label>()?.Writing.PlainText}\"", area))
        .DistinctBy(static one => one.Item1);

    static string WhatIsOpen()
    {
        IEnumerable<string> menus =
            from menu in Stage.FindAll<Controller>()
            where menu is { IsActive: true, ActiveAndEnabled: true }
            orderby menu.GetType().Name
            select menu.GetType().Name;
        return $"{Seat.Scene()}: {string.Join(", ", menus)}";
    }
}
