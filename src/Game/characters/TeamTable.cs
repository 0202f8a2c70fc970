namespace Felthaven.Game.Characters;

/// <summary>The three characters of the player's team, and the bonus of the set that they form.</summary>
sealed class TeamTable : Component
{
    const int Places = 3, Wide = 1216;
    const float First = -528f, Step = 108f;

    readonly TeamPlace[] places = [.. Enumerable.Range(0, Places).Select(static i => new TeamPlace { At = new(First + i * Step, 3f) })];
    readonly SetBonus set = new(width: 460) { At = new(-130f, 3f) };

    public TeamTable() => Children =
    [
        new Slab(Planes.ChalkCard with { Radius = Corner.Card }, Wide, 128),
        new TableBed(Palette.EightBall, Wide - 32, 98, rail: 12) { At = new(0f, 3f) },
        .. places, set,
        new MenuButton(Say.AllSets)
        {
            Name = "All sets",
            Pivot = Pivot.Right,
            At = new(576f, 3f),
            Clicked = ReferenceManager.ShowCharSetInfoPopup,
        },
    ];

    /// <summary>Shows a set only if the team is full.</summary>
    public void Refresh()
    {
        CharacterModel_Global model = CharacterModel_Global.Instant;
        CharacterData_Global?[] team = [.. model.equipCharData.Take(Places)];
        for (int i = 0; i < places.Length; i++) places[i].Set(i < team.Length ? team[i] : null);
        set.Show(team.Length == Places && !team.Contains(null) ? model.GetCharacterSetBuff() : null);
    }
}
