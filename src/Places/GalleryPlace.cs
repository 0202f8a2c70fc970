/*
 * Gives the pages of the gallery names of their own, so that each can be opened directly. All the
 * work is done by GalleryBook.Build, which gets the page's number, or nothing for the general
 * entry.
 */
using Felthaven.Game.Places.Gallery;

namespace Felthaven.Game.Places;

static class GalleryPlace
{
    [Place("gallery", "every widget and shared piece in every state; the arrow keys turn the pages")]
    public static SceneObject Pieces() => GalleryBook.Build();

    /// <summary>
    /// The number is all that ties a name to its page here, so if the pages in GalleryBook change
    /// their order, the numbers and descriptions in this class have to follow.
    /// </summary>
    [Place("gallery-lists", "the gallery's page of lists and input fields")]
    public static SceneObject Lists() => GalleryBook.Build(1);

    [Place("gallery-cards", "the gallery's page of large cards")]
    public static SceneObject Cards() => GalleryBook.Build(2);

    [Place("gallery-popups", "the gallery's page of pop-ups and notices")]
    public static SceneObject PopUps() => GalleryBook.Build(3);

    [Place("gallery-text", "the gallery's page of letters")]
    public static SceneObject Text() => GalleryBook.Build(4);

    [Place("gallery-motion", "the gallery's page of tweens, clips and particles")]
    public static SceneObject Motion() => GalleryBook.Build(5);

    [Place("gallery-turning", "the gallery's page of typed text, films and turning things")]
    public static SceneObject Turning() => GalleryBook.Build(6);

    [Place("gallery-small", "the gallery's page of small helpers that no menu uses yet")]
    public static SceneObject Small() => GalleryBook.Build(7);
}
