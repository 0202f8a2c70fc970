using Felthaven.Core.Physics;

if (args is ["--play-shots", var shots])
{
    using StreamReader list = new(shots);
    ShotList.Play(list, Console.Out);
    return;
}
Console.WriteLine("Felthaven");
