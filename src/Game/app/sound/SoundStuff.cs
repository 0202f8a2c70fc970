namespace Felthaven.Game.App.Sound;

public enum SoundType
{
    SoundTypeBgm,
    SoundTypeEnviroment,
    SoundTypeEffect,
    SoundTypeUI,
}

/// <summary>The part of the game for which a sound is loaded.</summary>
public enum SoundStuffGroup
{
    StuffGroupGlobal,
    StuffGroupLobby,
    StuffGroupBattle,
}

/// <summary>One entry of the sound list.</summary>
public sealed class SoundStuff
{
    public string soundId = "";
    public SoundType soundType;
    public SoundStuffGroup soundGroup;
    public string soundFilename = "";
    public string attachBgmId = "";
}
