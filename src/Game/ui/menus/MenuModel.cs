using System.Diagnostics.CodeAnalysis;

namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// What a menu knows. It lives for the run, so it outlasts the lobby, and can be filled while the menu is closed. Only another
/// player's sign-in begins a new one, so ask for the instance each time.
/// <code>public sealed class RankingMenuModel : MenuModel&lt;RankingMenuModel&gt;</code>
/// </summary>
[SuppressMessage("Design", "CA1000", Justification = "Each model has its own instance; that is the point.")]
public abstract class MenuModel<T> where T : MenuModel<T>, new()
{
    static T? instant;

    static MenuModel() => MenuModels.Forgotten += static () => instant = null;

    public static T Instant => instant ??= new T();
}
