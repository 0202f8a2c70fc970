namespace Felthaven.Game.Shots;

/// <summary>
/// Is called for each field of something that shot records hold, with the value that it has, and answers the one that it shall
/// have: so one list of fields serves to write, to read and to copy them.
/// </summary>
public delegate object RecordField(string key, object value);
