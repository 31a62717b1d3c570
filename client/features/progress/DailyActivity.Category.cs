public sealed partial class DailyActivity
{
    public enum Lifetime
    {
        /// <summary>An activity that begins anew every day.</summary>
        daily,
        /// <summary>An achievement.</summary>
        one_time,
    }

    /// <summary>
    /// The names are data as well: CreateFromMonthlyCard parses an entitlement's symbol into one of
    /// them, so renaming a member can make that parse throw.
    /// </summary>
    public enum Category
    {
        /// <summary>
        /// Serialize sets this before it reads a category. Until then a new object holds 0, which
        /// is conflict.
        /// </summary>
        Unknown = -1,
        conflict = 0,
        ship_battle,
        daily_rewards,
        scan,
        crew_training,
        purchase_packs,
        shuttle_adventure,
        crew_item_equip,
        crew_level_up,
        pvp_battle,
        energy_boost_window,
        cadet_challenge,
        account_registration,
        daily_meta,
        gauntlet_contest,
        fleet_join,
        crew_immortalize,
        captain_level_up,
        gauntlet_rank,
        event_rank,
        event_participation,
        event_vp,
        dilemmas_complete,
        voyages_length_rank,
        complete_voyages,
        name_change,
        faction_reputation,
        /// <summary>
        /// IsMonthly tests the range from here to purchase_monthly_card, 100 to 102, so a member
        /// put between them would count as monthly too.
        /// </summary>
        monthly_card_daily_collect = 100,
        monthly_card_daily_renewal,
        purchase_monthly_card,
        season_link,
        quantum_monthly_card,
        quantum_monthly_card_daily_collect,
        // These only say what is counted.
        @event = 200,
        fleet_boss_battle,
        specialist_mission,
        supply_order,
        crew_crafting,
        encounter_contest,
        voyage_hours,
        continuum_conflict,
        market_trade,
        starbase_donation,
    }
}
