namespace Felthaven.Game.News.Guide;

/// <summary>A page of the guide. Its picture has words, so there is one for each language.</summary>
public sealed class GuidePage
{
    public GuidePage(BS_GUIDETABLE row, int place)
    {
        Row = row;
        string name = row.Image_Name.Split('_')[0], language = GameLanguage.Named(Texts.Language).Code;
        NetData.Instant.DownloadPictureLocalCache(
            $"{PAM.Instant.GlobalGuideImageURL}{name}_{language}.jpg", Texture, UIDefine.GuidePageBaseID + place);
    }

    public BS_GUIDETABLE Row { get; }

    public Textures Texture { get; } = new();

    public string Title => Texts.Get(Row.Title_Name_Local);

    public string Description => Texts.Get(Row.Title_Des_Local);
}
