// Dormant until the data tables contain characters with six grades, and players can draw them.
namespace Felthaven.Game.Dormant;

/// <summary>Reveals the card of a character that the player has drawn. High grades are celebrated in a pop-up first.</summary>
sealed class CharacterCardGachaVP() : CardReveal<CharacterCardVP>(away: 186f)
{
    const int High = 4;

    /// <summary>A character who is missing from the tables stays hidden, and counts as revealed at once.</summary>
    public void SetCharacter(int index, int grade)
    {
        if (GradedCharacter.Find(index, grade) is not { } found)
        {
            On = Waits = false;
            AnimationComplete?.Invoke();
            return;
        }

        GradedCharacter drawn = found with { Level = 1 };
        Card.Set(drawn, isDrawn: true);
        Waits = true;
        if (grade >= High && ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCharacter))
            ReferenceManager.ReceivedGachaCharacter(drawn.AsDrawn(), PlayAnimation);
        else PlayAnimation();
    }
}
