namespace Felthaven.Game.State;

/// <summary>Downloads of pictures. They run here, so that they outlive the menu that asked for them.</summary>
public sealed partial class NetData
{
    const int Tries = 10;

    PictureStore pictures = new();

    static NetData() => Stage.Ended += static () => FinishedDownload = null;

    /// <summary>Raised when a picture for a <see cref="Textures"/> has been loaded, with the id that was given for it.</summary>
    public static event Action<int>? FinishedDownload;

    /// <summary>Shown until a player's picture has been loaded.</summary>
    public Texture? defaultProfile { get; set; }

    /// <summary>Shows a player's picture as soon as it has been loaded.</summary>
    public void DownloadPicture(string link, Picture widget) =>
        DownloadPicture(link, widget, picture => widget.Texture = picture ?? defaultProfile);

    /// <inheritdoc cref="DownloadPicture(string, Picture)"/>
    public void DownloadPicture(string link, Portrait widget)
    {
        // The game has its own drawings of these faces, which are sharper than the server's pictures.
        if (DrawnFaces.At(link) is { } face)
        {
            pictures.Want(widget, link);
            (widget.Face, widget.Picture) = (face, null);
        }
        else DownloadPicture(link, widget, picture => widget.Picture = picture);
    }

    /// <param name="link">Address of the picture.</param>
    /// <param name="widget">Shows the picture. If it asks for several, only the last one counts.</param>
    /// <param name="show">Called at once, with null if the picture has to be loaded first, and again when it has been.</param>
    /// <param name="kept">Whether to store the picture on the disk, and to try again for some seconds if the download fails.</param>
    public void DownloadPicture(string link, Widget widget, Action<Texture?> show, bool kept = false)
    {
        pictures.Want(widget, link);
        Texture? known = pictures.Find(link);
        show(known);
        if (known != null || !PictureStore.CanLoad(link)) return;
        Run(pictures.Load(link, kept, ShowIfWanted, kept ? Tries : 1));

        void ShowIfWanted(Texture picture)
        {
            if (pictures.IsWanted(widget, link)) show(picture);
        }
    }

    /// <summary>Loads a picture for a page or banner, and stores it on the disk.</summary>
    /// <param name="link">Address of the picture.</param>
    /// <param name="holder">Stays white until the picture has been loaded.</param>
    /// <param name="id">Passed to <see cref="FinishedDownload"/>, which isn't raised if the picture was already there.</param>
    public void DownloadPictureLocalCache(string link, Textures holder, int id)
    {
        holder.Texture = pictures.Find(link) ?? UIDefine.WhiteTexture;
        if (!PictureStore.CanLoad(link) || pictures.Find(link) != null) return;
        Run(pictures.Load(link, kept: true, picture =>
        {
            holder.Texture = picture;
            FinishedDownload?.Invoke(id);
        }));
    }
}
