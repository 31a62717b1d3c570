/// <summary>What the player must answer before the game begins.</summary>
public sealed partial class Account
{
    public bool legalUpdate;
    public LegalPopupVariant legalPopupVariant;
    public bool ccpaOptedOut;
    public bool u13;
    /// <summary>
    /// True until UpdateU13 is called or the data brings u_13, so an account without an answer is
    /// asked wherever the environment has the age gate.
    /// </summary>
    public bool ageResponseRequired = true;
    public bool adsConsentRequired;
    public bool consent;

    public enum LegalPopupVariant
    {
        NONE,
        UPDATED_TERMS_SERVICE,
        UPDATED_PRIVACY_POLICY,
        UPDATED_BOTH,
        FIRST_TIME_TERMS,
        WE_ARE_QZ_TERMS,
    }

    /// <summary>
    /// Both are needed: an update with the variant NONE asks for nothing.
    /// </summary>
    public bool LegalPopupRequired => legalUpdate && legalPopupVariant != LegalPopupVariant.NONE;
    public bool AgePopupRequired => environment.ageGate && ageResponseRequired;
    public bool PreGamePopupsRequired => LegalPopupRequired || adsConsentRequired || AgePopupRequired;

    public void UpdateU13(bool value)
    {
        u13 = value;
        ageResponseRequired = false;
    }

    private void SerializeConsent(IStreamSerializer s)
    {
        s.Serialize("legal_update", ref legalUpdate);
        s.SerializeEnum("legal_popup_variant", ref legalPopupVariant);
        s.Serialize("ccpa_opted_out", ref ccpaOptedOut);
        // When Serialize returns true the age counts as answered; otherwise the flag stays as it
        // was, and it is never set back to true here.
        if (s.Serialize("u_13", ref u13)) ageResponseRequired = false;
        s.Serialize("ads_consent_required", ref adsConsentRequired);
        s.Serialize("consent", ref consent);
    }
}
