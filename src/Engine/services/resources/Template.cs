using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Services.Resources;

/// <summary>An object tree that can be made again and again, as one of the resources.</summary>
public sealed record Template(string Path)
{
    public SceneObject? Build() => Templates.Build(Path);
}
