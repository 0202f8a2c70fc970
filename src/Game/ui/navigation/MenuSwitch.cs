namespace Felthaven.Game.Ui.Navigation;

/// <summary>Which part of the collection opens.</summary>
public enum MenuSwitch
{
    Idle,
    PartShop,
    CharacterShop,
}
