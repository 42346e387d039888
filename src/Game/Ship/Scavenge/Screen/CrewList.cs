namespace Ostrel.Tolvane.Scavenge;

/// <summary>The row of those who have a seat. It follows every change of the crew.</summary>
public sealed class CrewList : Component
{
    public CharacterList crew;
    public Image[] imageList = [];

    public void RefreshCrewList()
    {
        for (int i = 0; i < imageList.Length; i++)
        {
            bool taken = i < crew.GetCharacterCount();
            if (taken) imageList[i].Sprite = crew.CharactersInGame[i].StaticData.Icons.ButtonIcon;
            imageList[i].Object.Active = taken;
        }
    }

    protected override void Start()
    {
        crew.RegisterCharacterListChangedListener(RefreshCrewList);
        RefreshCrewList();
    }

    protected override void TearDown() => crew.UnregisterCharacterListChangedListener(RefreshCrewList);
}
