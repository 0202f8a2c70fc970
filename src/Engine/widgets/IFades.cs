namespace Felthaven.Engine.Widgets;

/// <summary>Something that can become transparent, with all below it.</summary>
public interface IFades
{
    float Alpha { get; set; }
}
