namespace Felthaven.Game.State;

/// <summary>Downloads run here, so that they outlive the menu that asked.</summary>
public sealed partial class NetData
{
    const int Tries = 10;

    readonly PictureStore pictures = new();

    static NetData() => Stage.Ended += static () => FinishedDownload = null;

    /// <summary>A picture for a <see cref="Textures"/> has come; tells the number that was given with it.</summary>
    public static event Action<int>? FinishedDownload;

    /// <summary>Stands for a face that hasn't come yet.</summary>
    public Texture? defaultProfile { get; set; }

    /// <summary>Shows a player's face as soon as it is there.</summary>
    public void DownloadPicture(string link, Picture widget) =>
        DownloadPicture(link, widget, picture => widget.Texture = picture ?? defaultProfile);

    /// <inheritdoc cref="DownloadPicture(string, Picture)"/>
    public void DownloadPicture(string link, Portrait widget)
    {
        // Of a drawn face the game has the drawing itself, which is sharper.
        if (DrawnFaces.At(link) is { } face)
        {
            pictures.Want(widget, link);
            (widget.Face, widget.Picture) = (face, null);
        }
        else DownloadPicture(link, widget, picture => widget.Picture = picture);
    }

    /// <param name="link">Where it lies in the web.</param>
    /// <param name="widget">Only its latest link counts.</param>
    /// <param name="show">Called at once, with null as long as the picture is on its way, and again when it has come.</param>
    /// <param name="kept">It also stays on the disk, and is asked for again for some seconds where the web doesn't answer.</param>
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

    /// <summary>For pages and banners, which also stay on the disk.</summary>
    /// <param name="link">Where it lies in the web.</param>
    /// <param name="holder">White until the picture comes.</param>
    /// <param name="id">What <see cref="FinishedDownload"/> will tell; it isn't raised for a picture that was there already.</param>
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
