using Felthaven.Game.Places.Gallery;

namespace Felthaven.Game.Places;

static class GalleryPlace
{
    [Place("gallery", "every widget and shared piece in every state")]
    public static SceneObject Pieces() => GalleryBook.Build();

    [Place("gallery-lists", "the gallery's page of lists, choosing and writing")]
    public static SceneObject Lists() => GalleryBook.Build(1);

    [Place("gallery-cards", "... of large cards")]
    public static SceneObject Cards() => GalleryBook.Build(2);

    [Place("gallery-popups", "... of pop-ups and notices")]
    public static SceneObject PopUps() => GalleryBook.Build(3);

    [Place("gallery-text", "... of letters")]
    public static SceneObject Text() => GalleryBook.Build(4);

    [Place("gallery-motion", "... of tweens, clips and particles")]
    public static SceneObject Motion() => GalleryBook.Build(5);

    [Place("gallery-turning", "... of typed text, films, and what turns")]
    public static SceneObject Turning() => GalleryBook.Build(6);

    [Place("gallery-small", "... of small helpers that no menu needs yet")]
    public static SceneObject Small() => GalleryBook.Build(7);
}
