namespace Felthaven.Game.Ui.Navigation;

/// <summary>Which part of the library opens.</summary>
public enum MenuSwitch
{
    Idle,
    PartShop,
    CharacterShop,
}
