namespace Felthaven.Game.Shots;

/// <summary>Places for three badges, in a triangle like racked balls. An empty place shows a hollow.</summary>
sealed class BadgeRack : Component
{
    readonly ShotBadge[] places;

    public BadgeRack(int side)
    {
        float right = side * 0.535f, up = side * 0.457f;
        Vector2[] middles = [new(0f, up), new(-right, -up), new(right, -up)];
        Children = [.. places = [.. middles.Select((middle, place) => new ShotBadge(side) { Name = $"Place {place + 1}", At = middle })]];
    }

    /// <summary>Called with the place of a pressed badge, from 0. If it isn't set, a press explains the badge.</summary>
    public Action<int>? Pressed
    {
        set
        {
            for (int i = 0; i < places.Length; i++)
            {
                int place = i;
                places[i].Clicked = () => value?.Invoke(place);
            }
        }
    }

    public void Show(IEnumerable<BS_BESTSHOT_THUMB> badges)
    {
        using IEnumerator<BS_BESTSHOT_THUMB> next = badges.GetEnumerator();
        foreach (ShotBadge place in places) place.Set(next.MoveNext() ? next.Current : null);
    }
}
