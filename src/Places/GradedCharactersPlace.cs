/*
 * Shows five character cards in a row, and below them three cards that are dealt one after
 * another. Build loads the shipped tables, adds made-up rows for grades, and only then looks
 * characters up. The button calls DrawAll, which hides the dealt cards and starts Draw; the end of
 * each card's animation calls Draw for the next one.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Places;

/// <summary>Characters with grades. The game's tables have none, so they are made from its other characters.</summary>
static class GradedCharactersPlace
{
    const int Wren = 3100, Unknown = 3199, Agnes = 3306;

    [Place("character-grades", "characters with grades; \"Draw three\" deals three cards, one of them unknown, and celebrates the last")]
    public static SceneObject Build()
    {
        Document.Instant.Table.LoadBuiltIn(UserFolders.Shipped);
        TableUtil.SortData();
        // Has to follow the loading, since it derives its rows from the loaded characters, and has
        // to precede GradedCharacter.Find, which needs those rows.
        FillTables();
        NetData.Instant.MaxCharSkillCount = 5;
        NetData.Instant.SetCharSkillUseCount(Wren, 2);
        NetData.Instant.SetCharSkillUseCount(Agnes, 4);
        FocusSelectCardVP focus = new();
        // Each index and grade here must exist in the tables: a null from Find would fail at the
        // with expression or later in NewCard.
        GradedCharacter?[] all =
        [
            GradedCharacter.Find(Wren, 1), GradedCharacter.Find(3101, 3)! with { Level = 12, IsEquipped = true },
            GradedCharacter.Find(3205, 5), GradedCharacter.Find(3300, 5)! with { IsMaterial = true }, GradedCharacter.Find(Agnes, 6),
        ];
        CharacterCardVP[] cards = [.. all.Select((character, place) => NewCard(character!, place, focus))];
        CharacterCardGachaVP[] drawn = new CharacterCardGachaVP[3];
        for (int i = 0; i < drawn.Length; i++)
        {
            // A lambda captures the loop variable itself, so all three would see its last value,
            // 3. This copy is new in each round: card 0 keeps 1, card 1 keeps 2, and card 2 keeps
            // 3.
            int next = i + 1;
            drawn[i] = new() { Name = $"Drawn {next}", At = new(240f * i - 120f, -186f), AnimationComplete = () => Draw(drawn, next) };
        }

        Controller celebration =
            AssetObject.CreateSceneObject("GUI/UI_Lobby/PopupMenu/Character/CharacterObtainFullPopup")!.Get<Controller>()!;
        celebration.Subscribe();
        InterfaceRoot root = InterfaceRoot.WithCamera("Grades");
        root.Children =
        [
            new Panel
            {
                Children =
                [
                    new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh), .. cards, .. drawn,
                    new MenuButton("Draw three", ButtonKind.Primary)
                    {
                        Name = "Draw",
                        At = new(-440f, -186f),
                        Width = 200,
                        Clicked = () => DrawAll(drawn),
                    },
                ],
            },
            celebration,
        ];
        return new SceneObject { Children = [root] };
    }

    static void FillTables()
    {
        IReadOnlyList<BS_CHAR_GLOBAL> today = TableUtil.All<BS_CHAR_GLOBAL>();
        // Gives each character one row whose Evolution_ID is its own index, the key that the grade
        // rows below share. A TypeIndex of 2 gives the speciality 102.
        Document.Instant.Table.Put(
            today.Select(static one => new BS_CHAR { index = one.index, Evolution_ID = one.index, Speciality_ID = 100 + one.TypeIndex }));
        // Makes one row for each pair of character and grade, from 1 up to the highest. Name and
        // picture are the same in all grades; a Char_Name that isn't a whole number makes
        // int.Parse throw.
        Document.Instant.Table.Put(
            from one in today
            from grade in Enumerable.Range(1, GradedCharacter.HighestGrade)
            select new BS_CHAR_EVOLUTION
            {
                Evolution_ID = one.index,
                Evolution = grade,
                Char_Name = int.Parse(one.Char_Name, System.Globalization.CultureInfo.InvariantCulture),
                Card_Image = one.CharSprite_name,
            });
    }

    static CharacterCardVP NewCard(GradedCharacter character, int place, FocusSelectCardVP focus)
    {
        // Centres the row on place 2: the five cards stand at x = -472, -236, 0, 236 and 472.
        CharacterCardVP card = new() { Name = $"Character {character.Table.index}", At = new(236f * (place - 2), 186f) };
        card.With = [new HitArea(), new Button { WhenClicked = () => focus.SetFocus(card) }];
        card.Set(character);
        return card;
    }

    static void DrawAll(CharacterCardGachaVP[] cards)
    {
        // All cards go off before the first is dealt, so that a second press doesn't leave old
        // cards beside new ones.
        foreach (CharacterCardGachaVP card in cards) card.On = false;
        Draw(cards, 0);
    }

    static void Draw(CharacterCardGachaVP[] cards, int next)
    {
        (int Index, int Grade)[] draws = [(Wren, 2), (Unknown, 3), (Agnes, 6)];
        // The last card calls with next = 3, which equals the length and ends the chain. There
        // must be at least as many draws as cards.
        if (next < cards.Length) cards[next].SetCharacter(draws[next].Index, draws[next].Grade);
    }
}
