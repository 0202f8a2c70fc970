// Dormant until players with a single cue can own enough chips to raise its level. Then MyEquipmentMenuController has to start the lesson.
namespace Felthaven.Game.Dormant;

/// <summary>What to do with cues and chips: chapter 7 of the tutorial.</summary>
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
