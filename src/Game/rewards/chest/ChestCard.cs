/*
 * Wraps a prize card in two tweens that move and enlarge it. The constructor decides once whether
 * the foot with level and pieces is added. The owner puts the card into the scene and calls Fly;
 * Land may then cut the flight short, using the end values that Fly left in the tweens.
 */
namespace Felthaven.Game.Rewards.Chest;

/// <summary>
/// A prize that flies out of a chest. For a character that the player can still upgrade, the card also shows level and pieces.
/// </summary>
sealed class ChestCard : Component
{
    const float FlightTime = 0.28f, SmallAtFirst = 0.4f;

    readonly PositionTween flight = new() { Enabled = false };
    readonly ScaleTween growth = new() { Enabled = false };

    public ChestCard(ObtainedItem prize)
    {
        With = [flight, growth];
        PrizeCard card = new PrizeCard().Show(prize);
        Children = [card];
        if (prize.Kind != ObtainedKind.Character) return;
        // A character missing from the player's data gives null, which fails the pattern below
        // just like one not owned or at the highest level. The card then stays plain.
        CharacterData_Global? own = CharacterModel_Global.Instant.myCharacterData.GetValueOrDefault(prize.Index);
        if (own is not { Owned: true, charLevel: < CharacterData_Global.MAX_CHAR_LEVEL }) return;
        card.HasFoot = true;
        Children = [.. Progress(own)];
    }

    public void Fly(Vector2 from, Vector2 to, float scale)
    {
        JukeBox.Instant.Play("POOL_COM_TAB", false);
        TweenUtils.Set(flight, new Vector3(from, 0f), new Vector3(to, 0f), FlightTime, Curve.EaseOut);
        // Both sizes follow the given scale: at 0.5 the card grows from 0.2 to 0.5.
        TweenUtils.Set(growth, new Vector3(SmallAtFirst * scale), new Vector3(scale), FlightTime, Curve.EaseOut);
    }

    /// <summary>Ends the flight: the card is in its place at once.</summary>
    public void Land()
    {
        // The tweens stop first, so that they can't overwrite the end values set below.
        flight.Enabled = growth.Enabled = false;
        Object.Position = flight.To;
        Object.Scale = growth.To;
    }

    static IEnumerable<SceneObject> Progress(CharacterData_Global character)
    {
        const float Foot = PrizeCard.Foot, Side = 80f;
        TextStyle letters = TextStyles.Caption.Quiet();
        // Without a maximum the rail counts as full, which also avoids dividing by zero. The cast
        // keeps the fraction: 15 of 20 pieces give 0.75. With 30 of 20 this is 1.5, which the rail
        // below caps at 1.
        float full = character.pieceMaxCount > 0 ? character.pieceCount / (float)character.pieceMaxCount : 1f;
        yield return new Label(LevelText.Of(character.charLevel), letters) { Pivot = Pivot.Left, At = new(-Side, Foot) };
        yield return new Label($"{character.pieceCount}/{character.pieceMaxCount}", letters) { Pivot = Pivot.Right, At = new(Side, Foot) };
        ThinRail rail = new(56, 6) { Style = Planes.RailOnChalk, Value = Math.Min(1f, full), At = new(0f, Foot) };
        ((Slab)rail.Bar.Fill!).Style = Planes.RailFillOnChalk;
        yield return rail;
    }
}
