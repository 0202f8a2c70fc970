/*
 * Gives callers a fixed value of 1, without state or setup.
 */
namespace Felthaven.Core.Physics;

public static class Smoke { public static int One => 1; }
