/*
 * Registers the gallery as a place and leaves its making to GalleryBook.
 */
using Felthaven.Game.Places.Gallery;

namespace Felthaven.Game.Places;

static class GalleryPlace
{
    [Place("gallery", "every widget and shared piece in every state")]
    public static SceneObject Build() => GalleryBook.Build();
}
