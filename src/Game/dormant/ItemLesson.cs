// Dormant until somebody who has but one cue can have the chips to raise it. Then MyEquipmentMenuController begins it when it opens.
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
