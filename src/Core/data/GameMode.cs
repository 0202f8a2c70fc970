/*
 * Numbers the modes from 0 without gaps, so the default value is Mode8Ball.
 */
namespace Felthaven.Core.Data;

public enum GameMode
{
    Mode8Ball = 0,
    Mode9Ball = 1,
    Mode3Cushion = 2,
    Mode4Ball = 3,
    Mode8BallEvent = 4,
}
