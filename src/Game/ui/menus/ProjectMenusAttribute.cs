namespace Felthaven.Game.Ui.Menus;

/// <summary>The menus of one project. The build writes it for each that has some.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
abstract class ProjectMenusAttribute : Attribute
{
    public abstract IEnumerable<(string Path, Func<Controller> Make)> All { get; }
}
