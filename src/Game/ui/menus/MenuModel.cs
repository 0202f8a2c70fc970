using System.Diagnostics.CodeAnalysis;

namespace Felthaven.Game.Ui.Menus;

/// <summary>
/// The data of a menu. It outlasts the lobby, and can be filled while the menu is closed. When another player signs in, a new instance
/// replaces it, so never keep a reference: ask for <see cref="Instant"/> each time.
/// <code>public sealed class RankingMenuModel : MenuModel&lt;RankingMenuModel&gt;</code>
/// </summary>
[SuppressMessage("Design", "CA1000", Justification = "Each model has its own instance; that is the point.")]
public abstract class MenuModel<T> where T : MenuModel<T>, new()
{
    static T? instant;

    static MenuModel() => MenuModels.Forgotten += static () => instant = null;

    public static T Instant => instant ??= new T();
}
