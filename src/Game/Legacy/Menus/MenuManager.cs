namespace Ostrel.Tolvane;

/// <summary>The older main menu. So far it only knows whether a run can be continued.</summary>
public class MenuManager : Component, IRefreshInteractable
{
    [Data] Control? _continueButton;
    [Data] GlobalBoolVariable? _isContinueAvailable;

    public void RefreshInteractable()
    {
        if (_continueButton != null && (_isContinueAvailable == null || !_isContinueAvailable.Value)) _continueButton.Interactable = false;
    }
}
