// Dormant until players with a single cue can own enough chips to raise its level. Then MyEquipmentMenuController has to start the lesson.
namespace Felthaven.Game.Dormant;

/// <summary>Chapter 7 of the tutorial: what to do with cues and chips.</summary>
public static class ItemLesson
{
    const int Chapter = 7;

    public static void BeginIfOfUse()
    {
        if (TutorialCheckUtils.isExtraTutorialProcess(TutorialCheckType.ItemClear)) TutorialManager.Instant.StartItemTutorial();
    }

    extension(TutorialManager tutorial)
    {
        public void StartItemTutorial() => tutorial.StartExtra(Chapter);
    }
}
