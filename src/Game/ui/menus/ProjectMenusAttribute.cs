namespace Felthaven.Game.Ui.Menus;

/// <summary>Lists the menus of one project. The build writes it for every project that has any.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
abstract class ProjectMenusAttribute : Attribute
{
    public abstract IEnumerable<(string Path, Func<Controller> Make)> All { get; }
}
