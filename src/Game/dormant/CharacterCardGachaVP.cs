// Dormant until a table brings characters of six grades, and somebody draws one.
namespace Felthaven.Game.Dormant;

/// <summary>Turns up a character who was drawn. One of a high grade is celebrated first.</summary>
sealed class CharacterCardGachaVP() : CardReveal<CharacterCardVP>(away: 186f)
{
    const int High = 4;

    /// <summary>Whom no table knows nobody sees, and the next one has his turn.</summary>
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
        if (grade >= High && ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCharacter)) ReferenceManager.ReceivedGachaCharacter(drawn.AsDrawn(), PlayAnimation);
        else PlayAnimation();
    }
}
