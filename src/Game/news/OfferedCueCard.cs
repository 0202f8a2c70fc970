namespace Felthaven.Game.News;

/// <summary>A cue on offer, with its price or how long it is lent.</summary>
sealed class OfferedCueCard : CueCard
{
    const int Left = 16, Icon = 30;

    public OfferedCueCard(CueData cue, (string Sign, string Text)? terms, float clothHeight, float scale) : base(clothHeight, scale)
    {
        Set(cue);
        if (terms is not var (sign, text)) return;
        Foot = 44f;
        Children =
        [
            new Sprite(sign, Icon, Icon) { At = Sheet.Place(Left + Icon / 2, clothHeight - 26f) },
            new Label(text, TextStyles.Item) { Pivot = Pivot.Left, At = Sheet.Place(Left + Icon + 8, clothHeight - 26f) },
        ];
    }
}
