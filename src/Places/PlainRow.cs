using System.Globalization;

namespace Felthaven.Game.Places;

/// <summary>A player in a list: rank, picture, name, league, and a number at the right.</summary>
public sealed class PlainRow : ListRow
{
    readonly Label rank;
    readonly Portrait portrait;
    readonly Label name;
    readonly Sprite league;
    readonly Label number;

    public PlainRow(int width = 424)
    {
        Size = (width, 62);
        Children =
        [
            rank = new Label("", TextStyles.Rank) { Name = "Rank" },
            portrait = new Portrait("", 38) { Name = "Portrait", Sights = false },
            name = new Label("", TextStyles.Name) { Name = "Name", Pivot = Pivot.Left },
            league = new Sprite("", 12, 15) { Name = "League" },
            number = new Label("", TextStyles.Number) { Name = "Number", Pivot = Pivot.Right },
        ];
        Strong = [rank, name, number];
    }

    /// <summary>Sets everything that the row shows, since long lists use the same rows again and again.</summary>
    public void Show(int rank, string face, string name, League league, long number) =>
        Show(rank.ToString(CultureInfo.InvariantCulture), face, name, league, AmountText.ConvertNumberText(number, isConvert: false));

    /// <summary>Takes finished texts, so that none have to be made while the list moves.</summary>
    public void Show(string rank, string face, string name, League league, string number)
    {
        this.rank.Text = rank;
        portrait.Face = face;
        this.name.Text = name;
        portrait.League = league;
        this.league.Picture = league.Emblem();
        this.number.Text = number;
    }

    protected override void OnLayout()
    {
        Rect area = Area;
        float middle = area.Centre.Y + (IsChosen ? 2.5f : 0f);
        rank.At = new Vector2(area.Left + 28f, middle);
        portrait.At = new Vector2(area.Left + 74f, middle);
        name.At = new Vector2(area.Left + 108f, middle);
        league.At = new Vector2(area.Left + 108f + name.Width + 16f, middle);
        number.At = new Vector2(area.Right - 20f, middle);
    }
}
